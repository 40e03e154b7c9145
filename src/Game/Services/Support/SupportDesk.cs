using System.Globalization;
using Fennow.Engine;

namespace Fennow.Game.Services.Support;

/// <summary>
/// Takes one player's messages and keeps each as a file in their folder; nothing is sent. Such a file is meant to be
/// passed on, so the desk is never told anything that opens the account.
/// </summary>
public sealed class SupportDesk(Platform platform, HelpshiftReceiver receiver, string userId, string userName)
{
    private const string Folder = "support";

    public void BeginSession() => receiver.SessionBegan();

    public void EndSession() => receiver.SessionEnded();

    /// <returns>The file's path; null when it could not be written.</returns>
    public string? Keep(string message)
    {
        if (platform.Device.PersistentFolder.Length == 0)
        {
            return null;
        }

        try
        {
            var path = Write(message);
            receiver.NewConversationStarted(message);
            return path;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            platform.Log.Warning($"The message to support was not saved: {failure.Message}");
            return null;
        }
    }

    private string Write(string message)
    {
        var time = DateTimeOffset.FromUnixTimeMilliseconds(platform.Clock.Epoch);
        var folder = Directory.CreateDirectory(Path.Combine(platform.Device.PersistentFolder, Folder)).FullName;
        var day = time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        var path = Enumerable.Range(1, int.MaxValue).Select(number => Path.Combine(folder, $"message-{day}-{number}.txt")).First(static free => !Path.Exists(free));
        File.WriteAllLines(path, [$"User id: {userId}", $"Name: {userName}", $"Version: {platform.Device.Version}", $"Time: {time:u}", "", message]);
        return path;
    }
}
