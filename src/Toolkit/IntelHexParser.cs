/*
 * Turns the records of the text into memory segments built from lines of 16 bytes. The constructor
 * does the whole reading: Read sorts each record by its type, and ReadData places the bytes
 * through AddLine, which extends the last segment or begins another. The last address and the
 * extended address carry over from record to record, so the order of the records counts. The
 * public methods then read from the finished segments.
 */
using Fennow.Engine;
using static Fennow.Toolkit.ConversionUtils;

namespace Fennow.Toolkit;

/// <summary>Reads a firmware image in Intel HEX. What is wrong with a line is logged, and the reading goes on.</summary>
public sealed class IntelHexParser
{
    public const string PADDING = "FF";
    public const int MAX_DATABYTE_PER_LINE = 16;

    /// <summary>
    /// A colon, 2 digits of count, 4 of address, 2 of type, 32 for 16 bytes of data and 2 of
    /// checksum make 43.
    /// </summary>
    private const int LongestLine = 43;
    private const int DataStart = 9;

    private readonly List<MemoryBinary> memorySegments = [];
    /// <summary>
    /// The address of the line added last, and -1 before the first. It is set only in AddLine.
    /// </summary>
    private int lastAddress = -1;
    /// <summary>
    /// Already shifted to the upper 16 bits. It is added to each data address until the next record
    /// of type 04.
    /// </summary>
    private int extendedAddress;
    private bool endOfFile;

    /// <param name="text">Every line ends with CR LF, also the last: its last character before the LF is dropped unseen.</param>
    public IntelHexParser(string text)
    {
        // TakeWhile asks before each line, so what follows the end record is not read.
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries).TakeWhile(_ => !endOfFile))
        {
            try
            {
                Read(line[..^1]);
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException)
            {
                // Cut short, not hexadecimal, or in the middle of a line that is not there.
                Log.Error($"HexFile line cannot be read: {line[..^1]}");
            }
        }

        // Only after the last record, since until then one may still write into a segment's last
        // line.
        memorySegments.ForEach(static segment => segment.RemoveEndPadding());
        LogSummary();
    }

    public IReadOnlyList<MemoryBinary> MemorySegments => memorySegments;

    /// <summary>-1 when the image names none.</summary>
    public int StartAddress { get; private set; } = -1;

    private static Log Log => Platform.Current.Log;

    /// <summary>
    /// Segments count from 0 in the order in which they were begun; a number outside the list
    /// throws.
    /// </summary>
    public string GetData(int segmentNumber) => memorySegments[segmentNumber].Data;

    public int GetByteSizeOfSegment(int segment) => memorySegments[segment].ByteCount;

    public ushort GetCRC16(int segment) => memorySegments[segment].GetCRC16();

    public int GetMaxPartOfNBytes(int segment, int partLength) => ConversionUtils.GetMaxPartOfNBytes(memorySegments[segment].Bytes, partLength);

    public string GetNthDataPartsForByteLength(int segment, int partIndex, int partLength) =>
        ToByteString(ConversionUtils.GetNthDataPartsForByteLength(memorySegments[segment].Bytes, partIndex, partLength));

    private static int Number(string line, int start, int digits) => Convert.ToInt32(line.Substring(start, digits), 16);

    /// <summary>The low byte of the sum of a record's bytes, its checksum included: 0 for a sound one.</summary>
    private static int SumOf(string line, int dataBytes) => ToByteFromByteString(line[1..(DataStart + (dataBytes * 2) + 2)]).Sum(static value => value) & 0xFF;

    /// <returns>0 for a record that is not sound.</returns>
    private static int ReadAddress(string line, string head, int bytes, string refusal, string checksumError)
    {
        // The head is compared first, as it fixes the byte count on which the sum relies. For
        // :020000040800F2 the bytes add up to 0x100, whose low byte is 0, and the result is
        // 0x0800.
        var error = !line.StartsWith(head, StringComparison.Ordinal) ? refusal + line : SumOf(line, bytes) != 0 ? checksumError : null;
        if (error is not null)
        {
            Log.Error(error);
        }

        return error is null ? Number(line, DataStart, bytes * 2) : 0;
    }

    private void Read(string line)
    {
        var type = line.Length >= DataStart ? line[(DataStart - 2)..DataStart] : "";
        switch (type)
        {
            case "00":
                ReadData(line);
                break;
            // Only this exact text ends the reading. Another record of type 01 is logged, and the
            // next line is read.
            case "01" when line == ":00000001FF":
                endOfFile = true;
                break;
            case "01":
                Log.Error("Illegal End-Of-Line record received");
                break;
            case "04":
                // The shift makes 0x0800 into 0x08000000. After a refused record the base is 0,
                // not the one before.
                extendedAddress = ReadAddress(
                    line, ":02000004", 2, "Illegal Extended Linear Address Record line received: ", "HexFile Extended Linear Address line checksum error") << 16;
                break;
            case "05":
                StartAddress = ReadAddress(line, ":04000005", 4, "Illegal Start Address Record line received: ", "HexFile Start Address line checksum error");
                break;
            default:
                Log.Error($"Unrecognized record type: {type}");
                break;
        }
    }

    private void ReadData(string line)
    {
        if (line.Length > LongestLine || line[0] != ':')
        {
            Log.Error(line.Length > LongestLine ? $"Longer than 43 characters line received: {line}" : $"HexFile line does not start with colon: {line}");
            return;
        }

        var (count, address) = (Number(line, 1, 2), extendedAddress + Number(line, 3, 4));
        var data = line.Substring(DataStart, count * 2);
        var start = address % MAX_DATABYTE_PER_LINE;
        var lineAddress = address - start;
        // Fills a gap with lines of padding: from 0x0100 to 0x0130 it adds 0x0110 and 0x0120.
        // AddLine moves lastAddress on, which ends the loop. Before the first record, and when
        // addresses go back, nothing is filled.
        while (lastAddress >= 0 && lastAddress + MAX_DATABYTE_PER_LINE < lineAddress)
        {
            AddLine(lastAddress + MAX_DATABYTE_PER_LINE, MAX_DATABYTE_PER_LINE, "");
        }

        // A wrong sum is only logged here, and the bytes are still written.
        if (SumOf(line, count) is not 0 and var sum)
        {
            Log.Error($"HexFile Data Record line checksum error: {sum} ::: {address} ::: {data.Length}");
        }

        // A record that goes on within the line added last, such as 0x0108 after 0x0100, needs no
        // new one. Otherwise a line of pure padding is added first, for the write below to fill.
        if (start == 0 || lineAddress != lastAddress)
        {
            AddLine(lineAddress, 0, "");
        }

        // A record that begins within a line may reach into the next one.
        var fitting = Math.Min(count, MAX_DATABYTE_PER_LINE - start);
        memorySegments[^1].WriteToLastLine(start, data[..(fitting * 2)]);
        if (count > fitting)
        {
            AddLine(lineAddress + MAX_DATABYTE_PER_LINE, count - fitting, data[(fitting * 2)..]);
        }
    }

    private void AddLine(int address, int realSize, string data)
    {
        // Both digits of the padding are the same, so a single character can fill the line up to
        // its 32 digits.
        var block = new MemoryBinary(lastAddress = address, realSize, data.PadRight(MAX_DATABYTE_PER_LINE * 2, PADDING[0]));
        if (memorySegments is [.., var last] && last.CanAppendMemory(block))
        {
            last.AppendMemory(block);
        }
        else
        {
            memorySegments.Add(block);
        }
    }

    private void LogSummary()
    {
        if (StartAddress != -1)
        {
            Log.Info($"Start address: 0x{StartAddress:x}");
        }

        Log.Info($"Number of segments: {memorySegments.Count}");
        for (var i = 0; i < memorySegments.Count; i += 2)
        {
            Log.Info($"Segment[{i}]: Address: 0x{memorySegments[i].Address:x} Length: {memorySegments[i].ByteCount}\n");
        }
    }
}
