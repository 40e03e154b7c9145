namespace Fennow.Desktop.Reminding;

/// <summary>The program that shows a notification on Linux.</summary>
internal static class NotifySend
{
    public const string Program = "notify-send";

    public static string[] Arguments(string title, string text) => ["--app-name=Fennow", "--", title, text];
}
