/*
 * Reads a rank row from a dictionary, writes it through toCache and reads that again, expecting
 * the same members, and expects an absent url to read as empty text.
 */
#include "services/ChannelRank.h"

#include <gtest/gtest.h>

TEST(ChannelRankRow, IsWrittenAsItWasReadAndLeavesMissingMembersEmpty) {
    const auto config = create<NSConfigObject>();
    const auto read = [&](const Dictionary& saved) {
        return SavedRecord::makeRecord<ChannelRankData>(saved, config.get());
    };
    const auto row = read(read({{"name", "Ada"}, {"url", "ada.png"}, {"key", "k7"}})->toCache());
    EXPECT_EQ(std::tie(row->name, row->url, row->key), std::tuple("Ada", "ada.png", "k7"));
    EXPECT_EQ(read({{"name", "Bo"}})->url, "");
}
