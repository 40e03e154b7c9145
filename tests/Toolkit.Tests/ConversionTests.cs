/*
 * Compares the toolkit's conversions, checksums, hashes and cipher with values written out by
 * hand. Each row of a table holds the expected text and the result turned into text, which
 * AssertTable compares. Input that does not fit is checked separately, by its exception.
 */
using System.Security.Cryptography;
using static Fennow.Toolkit.ConversionUtils;

namespace Fennow.Toolkit.Tests;

public sealed class ConversionTests
{
    private static readonly DateTime noon = new(2020, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Numbers have their lowest byte first: 1 gives 01000000, and FEFF reads as -2. Signed single
    /// bytes hold a sign bit and an amount, so -5 is 85, while the unsigned way gives FB. Text
    /// keeps the low byte of each character, so € (20AC) becomes AC. Times are cut towards zero,
    /// 12.7 seconds to 12 or -12. Samples are scaled by 32767, so 0.5 becomes 16383 (FF3F), and an
    /// odd last byte is dropped.
    /// </summary>
    [Fact]
    public void Values_become_bytes_and_come_back() => AssertTable(
        ("01000000", ToByteString(1)),
        ("01-02", ToByteString([1, 2], "-")),
        ("41AC", ToByteString("A€")),
        ("80 85 FB 05", $"{ToByteString(0, signed: true)} {ToByteString(-5, signed: true)} {ToByteString(-5, signed: false)} {ToByteString(5, signed: true)}"),
        ("0 -5 -123", $"{ToInt8(0x80, signed: true)} {ToInt8("85", signed: true)} {ToInt8(0x85, signed: false)}"),
        ("-2 65534 513", $"{ToInt16("feff")} {ToUInt16("FEFF")} {ToInt32([9, 1, 2, 0, 0], 1)}"),
        ("0000803F", ToByteString(ToByte(ToFloat("0000803F")))),
        ("é bc", $"{ToUTF8("C3A9")} {ToASCII("abcd"u8.ToArray(), 1, 3)}"),
        ("C0", ToByteString(ToByte(FlipBits(ToBitsFromByte(3)), 1))),
        ("0102", ToByteString(ToByte(AppendBits(ToBitsFromByte(1), ToBitsFromBytes("02")), 2))),
        ("2 03", $"{GetMaxPartOfNBytes([1, 2, 3], 2)} {ToByteString(GetNthDataPartsForByteLength([1, 2, 3], 1, 2))}"),
        ("15 -1", $"{ToLongFromBits(0xF0, 4, 8)} {ToLongFromBits(-1, 0, 64)}"),
        ("205", $"{ToUIntFromCharSequence("ab", 10)}"),
        ("12 -12", $"{ToTimeStampFromDateTime(noon.AddSeconds(12.7), noon)} {ToTimeStampFromDateTime(noon, noon.AddSeconds(12.7))}"),
        ("1500", $"{ToUnixTimeStampFromDateTime(ToDateTimeFromUnixTimeStamp(1500, milliseconds: true), milliseconds: true)}"),
        ("FF7F0180FF3F", ToByteString(ToShortByteArrayFromFloatArray([1, -1, 0.5f]))),
        ("1", string.Join(' ', ToFloatArrayFromShortByteArray([0xFF, 0x7F, 9]))));

    /// <summary>
    /// The 4000 bytes of FF would overflow 32-bit sums that are not reduced on the way. The letter
    /// U+0161 gives the hash of "abc", because its low byte is 61, an "a". In the XOR row, 61 with
    /// 41 and 62 with 42 both give 20, and the rest of the longer key is not used. The cipher's
    /// block matches after FlipBytes.
    /// </summary>
    [Fact]
    public void Checksums_hashes_and_the_cipher_give_their_published_check_values() => AssertTable(
        ("29B1 FFFF", $"{Crypto.CalculateCRC16("123456789"u8.ToArray()):X} {Crypto.CalculateCRC16([]):X}"),
        ("56502D2A EBE19591", $"{Crypto.CalculateFletcher32("abcdef"u8.ToArray()):X} {Crypto.CalculateFletcher32(ToByteString("abcdefgh")):X}"),
        ("FFFFFFFF", $"{Crypto.CalculateFletcher32([.. Enumerable.Repeat(byte.MaxValue, 4000)]):X}"),
        ("900150983CD24FB0D6963F7D28E17F72", ToByteString(Crypto.CalculateMD5("abc", useMsCoreLib: true))),
        ("900150983CD24FB0D6963F7D28E17F72", ToByteString(Crypto.CalculateMD5("\u0161bc", useMsCoreLib: false))),
        ("A9993E36 BA7816BF", $"{ToByteString(Crypto.CalculateSHA1("abc")[..4])} {ToByteString(Crypto.CalculateSHA256("abc")[..4])}"),
        ("CB00753F DDAF35A1", $"{ToByteString(Crypto.CalculateSHA384("abc")[..4])} {ToByteString(Crypto.CalculateSHA512("abc")[..4])}"),
        ("Zm9vYg== foob", $"{Crypto.ToBase64("foob")} {Crypto.FromBase64ToString("Zm9vYg==")}"),
        ("2020", Crypto.CalculateXOR("ab", "ABC")),
        ("69C4E0D86A7B0430D8CDB78070B4C55A", ToByteString(FlipBytes(Crypto.AES(
            ToByteFromByteString("00112233445566778899AABBCCDDEEFF"),
            ToByteFromByteString("000102030405060708090A0B0C0D0E0F"),
            new byte[16],
            CipherMode.ECB,
            PaddingMode.None,
            keySize: 128,
            blockSize: 128)))));

    [Fact]
    public void What_does_not_fit_is_refused()
    {
        // Refused are an odd number of hex digits, a key shorter than its text, a single byte
        // where the checksum takes pairs, and 65 bits for a 64-bit number.
        Assert.Throws<FormatException>(static () => ToByteFromByteString("123"));
        Assert.Throws<ArgumentOutOfRangeException>(static () => Crypto.CalculateXOR("abc", "ab"));
        Assert.Throws<ArgumentOutOfRangeException>(static () => Crypto.CalculateFletcher32("01"));
        Assert.Throws<ArgumentOutOfRangeException>(static () => ToLongFromBits(1, 0, 65));
    }

    /// <summary>
    /// Goes through the whole table before it fails, so one wrong row does not hide the next. The
    /// results are worked out before the call, however, so a conversion that throws ends the test
    /// before any row is compared.
    /// </summary>
    private static void AssertTable(params (string Expected, string Actual)[] rows) => Assert.All(rows, static row => Assert.Equal(row.Expected, row.Actual));
}
