// A minimal ZIP writer. Pictures and sounds are compressed already, so entries are stored as they are,
// all with the same date: equal input gives an equal file.
const crcTable = Int32Array.from({ length: 256 }, (_, value) => {
  for (let bit = 0; bit < 8; bit++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
  return value;
});

function crc32(bytes) {
  let crc = -1;
  for (let i = 0; i < bytes.length; i++) crc = crcTable[(crc ^ bytes[i]) & 0xff] ^ (crc >>> 8);
  return ~crc >>> 0;
}

const u16 = value => Buffer.from([value & 0xff, value >>> 8]);
const u32 = value => Buffer.concat([u16(value & 0xffff), u16(value >>> 16)]);

const version = u16(20);
const utf8Names = u16(0x800);
const stored = u16(0);
const midnight1980 = u32(0x00210000);

/** `files` maps names to buffers. */
export function zip(files) {
  const entries = [];
  const directory = [];
  let offset = 0;
  for (const [fileName, bytes] of files) {
    const name = Buffer.from(fileName);
    const size = u32(bytes.length);
    const facts = [version, utf8Names, stored, midnight1980, u32(crc32(bytes)), size, size, u16(name.length), u16(0)];
    const header = Buffer.concat([u32(0x04034b50), ...facts, name]);
    entries.push(header, bytes);
    directory.push(u32(0x02014b50), version, ...facts, Buffer.alloc(10), u32(offset), name);
    offset += header.length + bytes.length;
  }
  const listing = Buffer.concat(directory);
  const count = u16(files.size);
  return Buffer.concat([
    ...entries,
    listing,
    u32(0x06054b50),
    u32(0),
    count,
    count,
    u32(listing.length),
    u32(offset),
    u16(0),
  ]);
}
