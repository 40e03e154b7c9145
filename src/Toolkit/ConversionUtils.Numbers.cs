/*
 * Converts by plain arithmetic, without state. The time stamp methods count from the Unix epoch or
 * from a given start and cut off fractions. The sample methods scale by one shared factor and use
 * the byte conversions in the other half of this class, so both directions agree on the order of
 * bytes.
 */
namespace Fennow.Toolkit;

// Numbers, time stamps and sound samples.
public static partial class ConversionUtils
{
    /// <summary>Between samples from -1 to 1 and those of 16 bits.</summary>
    public const int FLOAT_SHORT_FACTOR = short.MaxValue;

    private const int BitsOfLong = 64;

    /// <summary>
    /// Adds each character's code and its position times the factor, so order matters unless the
    /// factor is 0: "ab" with 10 gives 97 + 98 + 10 = 205.
    /// </summary>
    public static uint ToUIntFromCharSequence(string input, int factor) =>
        input.Index().Aggregate(0u, (sum, letter) => sum + letter.Item + (uint)(letter.Index * factor));

    /// <param name="toValue">The first bit that is not taken.</param>
    public static long ToLongFromBits(long value, int fromValue, int toValue)
    {
        var count = toValue - fromValue;
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, BitsOfLong);
        // Bits 2 to 5 of 0xB4 give 0x2D & 7 = 5. All 64 bits need their own mask, as a shift by 64
        // counts as one by 0 and would leave a mask of 0.
        return (value >> fromValue) & (count == BitsOfLong ? -1 : (1L << count) - 1);
    }

    /// <returns>Local time.</returns>
    public static DateTime ToDateTimeFromUnixTimeStamp(double unixTimeStamp, bool milliseconds)
    {
        var isInRange = unixTimeStamp >= DateTimeOffset.MinValue.ToUnixTimeMilliseconds() && unixTimeStamp <= DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
        return (milliseconds && isInRange ? DateTime.UnixEpoch.AddMilliseconds(unixTimeStamp) : DateTime.UnixEpoch.AddSeconds(unixTimeStamp)).ToLocalTime();
    }

    public static long ToUnixTimeStampFromDateTime(DateTime value, bool milliseconds)
    {
        // Subtraction ignores the kind, so local time is converted first; an unspecified kind is
        // taken as UTC.
        var since = (value.Kind == DateTimeKind.Local ? value.ToUniversalTime() : value) - DateTime.UnixEpoch;
        return since.Ticks / (milliseconds ? TimeSpan.TicksPerMillisecond : TimeSpan.TicksPerSecond);
    }

    public static long ToTimeStampFromDateTime(DateTime to, DateTime start) => (to - start).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>A sample beyond -1 to 1 wraps.</summary>
    public static short[] ToShortArrayFromFloatArray(float[] array) => Array.ConvertAll(array, static sample => (short)(int)(sample * FLOAT_SHORT_FACTOR));

    public static byte[] ToShortByteArrayFromFloatArray(float[] value) => ToByte(ToShortArrayFromFloatArray(value));

    /// <summary>
    /// 32767 becomes exactly 1, while -32768 falls just below -1.
    /// </summary>
    public static float[] ToFloatArrayFromShortArray(short[] array) => Array.ConvertAll(array, static sample => sample / (float)FLOAT_SHORT_FACTOR);

    /// <summary>
    /// Two bytes make a sample; an odd last byte is dropped by the integer division, so 5 bytes
    /// give 2 samples.
    /// </summary>
    public static float[] ToFloatArrayFromShortByteArray(byte[] value) =>
        ToFloatArrayFromShortArray([.. Enumerable.Range(0, value.Length / sizeof(short)).Select(index => ToInt16(value, index * sizeof(short)))]);

    /// <summary>
    /// Keeps the bits and not the number: -70 becomes 186, and TodBm turns it back.
    /// </summary>
    public static byte ToByteFromDBm(sbyte dbm) => (byte)dbm;

    public static sbyte TodBm(byte value) => (sbyte)value;
}
