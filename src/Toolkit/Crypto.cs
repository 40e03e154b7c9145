using System.Security.Cryptography;
using static Fennow.Toolkit.ConversionUtils;

namespace Fennow.Toolkit;

/// <summary>Encodings, checksums, hashes and encryption. Texts count as their UTF-8 bytes, and no key is built in.</summary>
public static class Crypto
{
    private const int Crc16Polynomial = 0x1021;

    /// <summary>So many words can be added before the sums of Fletcher-32 would overflow.</summary>
    private const int FletcherBlock = 359;

    public static string ToBase64(string data) => ToBase64(ToByteFromUTF8(data));

    public static string ToBase64(byte[] data) => Convert.ToBase64String(data);

    public static byte[] FromBase64ToBytes(string data) => Convert.FromBase64String(data);

    public static string FromBase64ToString(string data) => ToUTF8(FromBase64ToBytes(data));

    /// <param name="key">At least as long as the data: it is not repeated.</param>
    public static byte[] CalculateXOR(byte[] data, byte[] key)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(key.Length, data.Length);
        return [.. data.Zip(key, static (value, mask) => (byte)(value ^ mask))];
    }

    /// <returns>A byte string.</returns>
    public static string CalculateXOR(string data, string key) => ToByteString(CalculateXOR(ToByteFromUTF8(data), ToByteFromUTF8(key)));

    /// <param name="useMsCoreLib">False takes only the low byte of each character.</param>
    public static byte[] CalculateMD5(string input, bool useMsCoreLib) => MD5.HashData(useMsCoreLib ? ToByteFromUTF8(input) : ToByte(input.ToCharArray()));

    public static byte[] CalculateSHA1(string input) => SHA1.HashData(ToByteFromUTF8(input));

    public static byte[] CalculateSHA256(string input) => SHA256.HashData(ToByteFromUTF8(input));

    public static byte[] CalculateSHA384(string input) => SHA384.HashData(ToByteFromUTF8(input));

    public static byte[] CalculateSHA512(string input) => SHA512.HashData(ToByteFromUTF8(input));

    /// <summary>CRC-16/CCITT-FALSE.</summary>
    public static ushort CalculateCRC16(byte[] data)
    {
        var crc = ushort.MaxValue;
        foreach (var value in data)
        {
            crc ^= (ushort)(value << 8);
            for (var bit = 0; bit < 8; bit++)
            {
                crc = (ushort)((crc << 1) ^ ((crc & 0x8000) != 0 ? Crc16Polynomial : 0));
            }
        }

        return crc;
    }

    /// <param name="input">Little-endian words, so an even number of bytes.</param>
    public static uint CalculateFletcher32(byte[] input)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(input.Length % sizeof(ushort), 0);
        var (sum1, sum2) = (0xFFFFu, 0xFFFFu);
        foreach (var block in input.Chunk(FletcherBlock * sizeof(ushort)))
        {
            for (var i = 0; i < block.Length; i += sizeof(ushort))
            {
                sum1 += ToUInt16(block, i);
                sum2 += sum1;
            }

            (sum1, sum2) = (Fold(sum1), Fold(sum2));
        }

        return (Fold(sum2) << 16) | Fold(sum1);
    }

    /// <param name="input">A byte string.</param>
    public static uint CalculateFletcher32(string input) => CalculateFletcher32(ToByteFromByteString(input));

    public static byte[] Random(int length) => RandomNumberGenerator.GetBytes(length);

    /// <returns>The ciphertext with its bytes in reverse order.</returns>
    public static byte[] AES(byte[] data, byte[] key, byte[] IV, CipherMode mode, PaddingMode padding, int keySize, int blockSize)
    {
        using var aes = Aes.Create();
        (aes.KeySize, aes.Key, aes.BlockSize, aes.Mode, aes.Padding, aes.IV) = (keySize, key, blockSize, mode, padding, IV);
        using var encryptor = aes.CreateEncryptor();
        return FlipBytes(encryptor.TransformFinalBlock(data, 0, data.Length));
    }

    private static uint Fold(uint sum) => (sum & 0xFFFF) + (sum >> 16);
}
