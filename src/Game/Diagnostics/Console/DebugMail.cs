using System.Text.RegularExpressions;
using Fennow.Engine;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>Hands the log to the machine's mail program, as a link.</summary>
internal static partial class DebugMail
{
    private const string Subject = "AppDebug - Fennow";
    private const string Rule = "\n----------------------------\n";

    /// <summary>The link is an argument of a program, and those are limited: of a longer log only the end is sent.</summary>
    private const int LongestLog = 10_000;

    public static void Send(Platform platform, string address, string log)
    {
        if (address.Length == 0 || log.Length == 0)
        {
            return;
        }

        // Anything more could add recipients, headers or attachments.
        if (!PlainAddress().IsMatch(address))
        {
            platform.Log.Warning($"\"{address}\" is no plain mail address.");
            return;
        }

        var recipient = string.Join('@', address.Split('@').Select(Uri.EscapeDataString));
        var body = $"{DeviceInformation.Of(platform.Device)}\n{Rule}{log[Math.Max(0, log.Length - LongestLog)..]}{Rule}";
        UrlOpener.Open(platform, $"mailto:{recipient}?subject={Uri.EscapeDataString(Subject)}&body={Uri.EscapeDataString(body)}");
    }

    [GeneratedRegex(@"^[A-Za-z0-9._+'-]+@[A-Za-z0-9-]+(\.[A-Za-z0-9-]+)*\z")]
    private static partial Regex PlainAddress();
}
