using System.Text;
using Fennow.Engine;

namespace Fennow.Toolkit;

/// <summary>A stretch of a firmware image, in lines of 16 bytes.</summary>
/// <param name="realSize">How many bytes of its last line are data, and not padding.</param>
public sealed class MemoryBinary(int address, int realSize, string data)
{
    // An image grows line by line, to millions of digits.
    private readonly StringBuilder digits = new(data);
    private int lastAddressSize = realSize;

    public int Address { get; set; } = address;

    /// <summary>A byte string.</summary>
    public string Data
    {
        get => digits.ToString();
        set => digits.Clear().Append(value);
    }

    public byte[] Bytes => ConversionUtils.ToByteFromByteString(Data);

    public int ByteCount => digits.Length / 2;

    public bool CanAppendMemory(MemoryBinary append) => Address + ByteCount == append.Address;

    public void AppendMemory(MemoryBinary append)
    {
        if (!CanAppendMemory(append))
        {
            Platform.Current.Log.Error("Cannot append memory");
            return;
        }

        digits.Append(append.digits);
        lastAddressSize = append.lastAddressSize;
    }

    public void RemoveEndPadding() => digits.Length -= (IntelHexParser.MAX_DATABYTE_PER_LINE - lastAddressSize) * 2;

    public ushort GetCRC16() => Crypto.CalculateCRC16(Bytes);

    /// <param name="start">The byte of the last line with which the data begins.</param>
    internal void WriteToLastLine(int start, string data)
    {
        var at = digits.Length - ((IntelHexParser.MAX_DATABYTE_PER_LINE - start) * 2);
        digits.Remove(at, data.Length).Insert(at, data);
        lastAddressSize = Math.Max(lastAddressSize, start + (data.Length / 2));
    }
}
