/*
 * These tests create objects and call methods by class and method name, using Lantern as the
 * sample class. A class has to be declared to Reflection before DataUtils or ObjectConvert can
 * work with it by name.
 */
#include "data/SimpleDataRoot.h"
#include "dormant/toolkit/DataUtils.h"
#include "dormant/toolkit/SimpleScriptHandler.h"
#include "support/GameTest.h"

class Lantern : public NSObject {
public:
    std::string name;
    int oil = 1;

    Lantern() = default;
    explicit Lantern(int startingOil) : oil(startingOil) {}
    void initializeByParameters(const Dictionary& parameters) override {
        name = DictionaryConvert::stringValue(parameters, "name");
    }
    void fill(int amount) { oil += amount; }
};

namespace {
class LanternHandler : public SimpleScriptHandler<ScriptableConfigRoot<Lantern>, LanternHandler> {
    std::string module() const override { return "lantern"; }
};

using Scripts = EngineTest;
} // namespace

TEST_F(Scripts, AMissingScriptModuleIsReported) {
    LanternHandler::Instance()->LoadConfig();
    EXPECT_TRUE(takeError("lantern : AnimeScriptObject null"));
}

TEST_F(Scripts, DeclaredClassesAreMadeAndCalledByName) {
    Reflection::declare<Lantern>("Lantern").constructor().constructor<int>().copyable().method("fill", &Lantern::fill);

    const auto lantern = DataUtils::getActivator<Lantern>("Lantern", {5});
    ObjectConvert::invokeMethod(lantern, "fill", {2});
    // A float does not match the int parameter, and "polish" does not exist; both calls pass
    // without effect, so oil is 5 + 2 = 7.
    ObjectConvert::invokeMethod(lantern, "fill", {2.0f});
    ObjectConvert::invokeMethod(lantern, "polish");
    EXPECT_EQ(lantern->oil, 7);

    // Each getObject call gives a separate object: filling this one leaves the next at the default
    // of 1.
    DataUtils::getObject<Lantern>("Lantern")->fill(10);
    EXPECT_EQ(DataUtils::getObject<Lantern>("Lantern")->oil, 1);
    // A class of the wrong type gives null, whereas an unknown name throws.
    EXPECT_EQ(DataUtils::getActivator<NSWeightObject>("Lantern"), nullptr);
    EXPECT_THROW(DataUtils::getActivator<Lantern>("Candle"), UnknownClassError);
}
