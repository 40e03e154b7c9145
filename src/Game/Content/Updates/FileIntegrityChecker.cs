using System.Security.Cryptography;

namespace Fennow.Game.Content.Updates;

/// <summary>The checksums of content files: MD5 in lower-case hexadecimal digits.</summary>
public static class FileIntegrityChecker
{
    /// <summary>A file that cannot be read is not sound.</summary>
    public static bool Check(FileInfo fileInfo, string hash)
    {
        try
        {
            return GetHash(fileInfo) == hash;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public static string GetHash(FileInfo fileInfo)
    {
        using var file = fileInfo.OpenRead();
        return GetHash(MD5.HashData(file));
    }

    /// <summary>The text of a hash that has been computed.</summary>
    public static string GetHash(byte[] byteArray) => Convert.ToHexStringLower(byteArray);
}
