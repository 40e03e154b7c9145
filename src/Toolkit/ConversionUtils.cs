/*
 * Converts in both directions through a few shared steps. Integers are written by LittleEndian,
 * and a float goes there as its bit pattern. Most readers of a byte string decode it whole and
 * pass it to the overload for bytes, where unsigned types reuse the signed read and cast it.
 * Nothing is stored between calls, and apart from FlipBits, which alters its argument, the methods
 * return new values.
 */
using System.Buffers.Binary;
using System.Collections;
using System.Numerics;
using System.Text;

namespace Fennow.Toolkit;

/// <summary>
/// Between values, bytes, bits and byte strings. A byte string has two hexadecimal digits for each byte; numbers are
/// little-endian, and bit 0 is the lowest of the first byte.
/// </summary>
public static partial class ConversionUtils
{
    /// <summary>
    /// Marks a negative number in sign and magnitude, and is also the 128 from which it is read
    /// back: -5 is written as 0x85 = 133, and 128 - 133 gives -5 again.
    /// </summary>
    private const byte SignBit = 0x80;

    public static string ToByteString(bool value) => ToByteString(ToByte(value));

    public static string ToByteString(byte value) => Convert.ToHexString([value]);

    public static string ToByteString(char value) => ToByteString(ToByte(value));

    public static string ToByteString(short value) => ToByteString(ToByte(value));

    public static string ToByteString(ushort value) => ToByteString(ToByte(value));

    public static string ToByteString(int value) => ToByteString(ToByte(value));

    public static string ToByteString(uint value) => ToByteString(ToByte(value));

    public static string ToByteString(long value) => ToByteString(ToByte(value));

    public static string ToByteString(ulong value) => ToByteString(ToByte(value));

    /// <summary>
    /// One byte for each character, not UTF-8: only the low byte of its code is kept, so a
    /// character above U+00FF cannot be read back.
    /// </summary>
    public static string ToByteString(string value) => ToByteString(value.ToCharArray());

    public static string ToByteString(char[] value) => ToByteString(ToByte(value));

    /// <summary>
    /// Null gives an empty text. The delimiter stands only between bytes, so 1 and 171 with "-"
    /// give "01-AB", which ToByteFromByteString does not accept.
    /// </summary>
    public static string ToByteString(byte[]? value, string delimiter = "") => string.Join(delimiter, (value ?? []).Select(ToByteString));

    /// <inheritdoc cref="ToByte(sbyte, bool)"/>
    public static string ToByteString(sbyte value, bool signed) => ToByteString(ToByte(value, signed));

    /// <param name="signed">Sign and magnitude in place of two's complement; zero then counts as negative.</param>
    public static byte ToByte(sbyte value, bool signed) => (byte)(signed && value <= 0 ? SignBit | -value : value);

    public static byte ToByte(bool value) => Convert.ToByte(value);

    public static byte ToByte(char value) => (byte)value;

    public static byte[] ToByte(char[] value) => Array.ConvertAll(value, ToByte);

    public static byte[] ToByte(short value) => LittleEndian(value);

    public static byte[] ToByte(ushort value) => LittleEndian(value);

    public static byte[] ToByte(int value) => LittleEndian(value);

    public static byte[] ToByte(uint value) => LittleEndian(value);

    public static byte[] ToByte(long value) => LittleEndian(value);

    public static byte[] ToByte(ulong value) => LittleEndian(value);

    /// <summary>
    /// The bits are taken over unchanged, so ToFloat restores the same value: 1.0 is 0x3F800000 and
    /// is written as 00 00 80 3F.
    /// </summary>
    public static byte[] ToByte(float value) => LittleEndian(BitConverter.SingleToInt32Bits(value));

    public static byte[] ToByte(short[] value) => [.. value.SelectMany(ToByte)];

    public static byte[] ToByte(BitArray bits, ulong numberOfBytes)
    {
        // A count too large for a long throws here and does not turn into a negative length.
        var bytes = new byte[checked((long)numberOfBytes)];
        // The bytes must have room for all the bits, or this throws: 10 bits need 2 bytes. Bytes
        // beyond the bits stay zero.
        bits.CopyTo(bytes, 0);
        return bytes;
    }

    /// <summary>
    /// Takes digits of either case, and throws a FormatException for an odd number of them or for
    /// any other character.
    /// </summary>
    public static byte[] ToByteFromByteString(string value) => Convert.FromHexString(value);

    /// <summary>
    /// A character outside ASCII becomes a question mark.
    /// </summary>
    public static byte[] ToByteFromASCII(string value) => Encoding.ASCII.GetBytes(value);

    public static byte[] ToByteFromUTF8(string value) => Encoding.UTF8.GetBytes(value);

    public static bool ToBool(string value) => ToBool(ToUInt8(value));

    /// <summary>
    /// Only 1 is true; 2 or 255 is false, unlike the usual rule for numbers.
    /// </summary>
    public static bool ToBool(byte value) => value == 1;

    public static sbyte ToInt8(string value, bool signed) => ToInt8(ToUInt8(value), signed);

    /// <param name="signed">Sign and magnitude in place of two's complement.</param>
    public static sbyte ToInt8(byte value, bool signed) => (sbyte)(signed && value >= SignBit ? SignBit - value : value);

    /// <summary>
    /// Decodes the whole text but uses only its first byte; a text without digits fails at the
    /// index.
    /// </summary>
    public static byte ToUInt8(string value) => ToByteFromByteString(value)[0];

    public static byte ToUInt8(byte[] value, int startIndex) => value[startIndex];

    public static short ToInt16(string value) => ToInt16(ToByteFromByteString(value), 0);

    /// <summary>
    /// Reads two bytes from the index and ignores what follows; with fewer than two left it throws.
    /// "3412" is 0x1234.
    /// </summary>
    public static short ToInt16(byte[] value, int startIndex) => BinaryPrimitives.ReadInt16LittleEndian(value.AsSpan(startIndex));

    /// <summary>
    /// The cast keeps all 16 bits: "FFFF" is read as -1 and becomes 65535.
    /// </summary>
    public static ushort ToUInt16(string value) => (ushort)ToInt16(value);

    public static ushort ToUInt16(byte[] value, int startIndex) => (ushort)ToInt16(value, startIndex);

    public static int ToInt32(string value) => ToInt32(ToByteFromByteString(value), 0);

    public static int ToInt32(byte[] value, int startIndex) => BinaryPrimitives.ReadInt32LittleEndian(value.AsSpan(startIndex));

    public static uint ToUInt32(string value) => (uint)ToInt32(value);

    public static uint ToUInt32(byte[] value, int startIndex) => (uint)ToInt32(value, startIndex);

    public static long ToInt64(string value) => ToInt64(ToByteFromByteString(value), 0);

    public static long ToInt64(byte[] value, int startIndex) => BinaryPrimitives.ReadInt64LittleEndian(value.AsSpan(startIndex));

    public static ulong ToUInt64(string value) => (ulong)ToInt64(value);

    public static ulong ToUInt64(byte[] value, int startIndex) => (ulong)ToInt64(value, startIndex);

    public static float ToFloat(string value) => ToFloat(ToByteFromByteString(value), 0);

    public static float ToFloat(byte[] value, int startIndex) => BinaryPrimitives.ReadSingleLittleEndian(value.AsSpan(startIndex));

    public static BitArray ToBitsFromByte(string value) => ToBitsFromByte(ToUInt8(value));

    public static BitArray ToBitsFromByte(byte value) => ToBitsFromBytes([value], 0);

    /// <summary>
    /// Takes every byte of the text, where ToBitsFromByte takes only the first.
    /// </summary>
    public static BitArray ToBitsFromBytes(string value) => new(ToByteFromByteString(value));

    /// <summary>
    /// The range copies the tail, so later changes to the bits do not reach the given bytes.
    /// </summary>
    public static BitArray ToBitsFromBytes(byte[] value, int startIndex) => new(value[startIndex..]);

    public static char ToChar(string value) => ToChar(ToUInt8(value));

    public static char ToChar(byte value) => (char)value;

    public static string ToASCII(string value) => ToASCII(ToByteFromByteString(value));

    /// <param name="endIndex">Not included; -1 is the end.</param>
    public static string ToASCII(byte[] value, int startIndex = 0, int endIndex = -1) => Encoding.ASCII.GetString(Slice(value, startIndex, endIndex));

    public static string ToUTF8(string value) => ToUTF8(ToByteFromByteString(value));

    /// <param name="endIndex">Not included; -1 is the end.</param>
    public static string ToUTF8(byte[] value, int startIndex = 0, int endIndex = -1) => Encoding.UTF8.GetString(Slice(value, startIndex, endIndex));

    /// <param name="max">Not included; -1 is the end.</param>
    public static byte[]? ByteArraySlice(byte[]? list, int sliceIndex, int max = -1) => list is null || sliceIndex < 0 ? null : Slice(list, sliceIndex, max);

    /// <summary>
    /// Returns a reversed copy; the given array keeps its order.
    /// </summary>
    public static byte[] FlipBytes(byte[] value) => [.. Enumerable.Reverse(value)];

    public static byte[] FlipBytes(string value) => FlipBytes(ToByteFromByteString(value));

    /// <summary>In place.</summary>
    public static BitArray FlipBits(BitArray array)
    {
        // Swaps from both ends towards the middle: of 5 bits, 0 and 4 then 1 and 3 change places,
        // and bit 2 stays.
        for (int low = 0, high = array.Length - 1; low < high; low++, high--)
        {
            (array[low], array[high]) = (array[high], array[low]);
        }

        // This is the caller's own array, returned only so that calls can be chained.
        return array;
    }

    /// <summary>
    /// Builds a new array in which bit 0 of the second follows the last bit of the first; neither
    /// argument changes.
    /// </summary>
    public static BitArray AppendBits(BitArray current, BitArray after) => new(current.Cast<bool>().Concat(after.Cast<bool>()).ToArray());

    /// <summary>
    /// Rounds up, so that a shorter last part counts: 10 bytes in parts of 4 give 13 / 4 = 3. No
    /// data gives 0, and a part length of 0 throws.
    /// </summary>
    public static int GetMaxPartOfNBytes(byte[] data, int partLength) => (data.Length + partLength - 1) / partLength;

    /// <returns>Null for a part that begins past the end.</returns>
    public static byte[]? GetNthDataPartsForByteLength(byte[] data, int partIndex, int partLength)
    {
        var start = partIndex * partLength;
        // The last part may be shorter. A start exactly at the end gives an empty array and not
        // null: of 8 bytes in parts of 4, part 2 is empty and part 3 is null. Valid parts run from
        // 0 to one below GetMaxPartOfNBytes.
        return start > data.Length ? null : data[start..Math.Min(start + partLength, data.Length)];
    }

    public static bool ArrayContains<T>(T[] list, T obj) => Array.IndexOf(list, obj) >= 0;

    /// <summary>
    /// Only -1 stands for the end; any other bound outside the array, or an end before the start,
    /// throws. The result is a copy.
    /// </summary>
    private static byte[] Slice(byte[] bytes, int start, int end) => end == -1 ? bytes[start..] : bytes[start..end];

    private static byte[] LittleEndian<T>(T value)
        where T : IBinaryInteger<T>
    {
        // The count is the full width of the type whatever the value, so an int of 1 still gives 4
        // bytes: 01 00 00 00.
        var bytes = new byte[value.GetByteCount()];
        value.WriteLittleEndian(bytes);
        return bytes;
    }
}
