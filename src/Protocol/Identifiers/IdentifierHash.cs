namespace Fennow.Protocol.Identifiers;

/// <summary>
/// The string hash behind every identifier. It is part of the data format: assets, match messages and every build of
/// the game and its services must agree on it.
/// </summary>
public static class IdentifierHash
{
    public static int Of(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        uint even = 5381, odd = 5381;
        for (var i = 0; i < text.Length && text[i] != 0; i += 2)
        {
            even = (even * 33) ^ text[i];
            if (i + 1 == text.Length || text[i + 1] == 0)
            {
                break;
            }

            odd = (odd * 33) ^ text[i + 1];
        }

        return unchecked((int)(even + odd * 1566083941));
    }
}
