using System.Globalization;

namespace Fennow.Protocol.Backend.Chat;

/// <summary>How users and channels are called in the chat.</summary>
public static class ChatNames
{
    public static string OfUser(long id) => id.ToString(CultureInfo.InvariantCulture);

    /// <returns>Nothing for a text that is no user's name.</returns>
    public static long? UserOf(string? name) => long.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : null;

    public static string OfClan(long id) => string.Create(CultureInfo.InvariantCulture, $"Guild_{id}");
}
