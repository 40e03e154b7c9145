/*
 * Turns each report of a support desk into one line of the log at information level, through
 * Report. It keeps no state and answers nothing, so the desk does not depend on what happens here.
 */
using Fennow.Engine.Objects;

namespace Fennow.Game.Services.Support;

/// <summary>Writes into the log what a support desk reports. Ours, which only keeps messages, reports the first three.</summary>
public sealed class HelpshiftReceiver : Component
{
    public void SessionBegan() => Report("Support session began");

    public void SessionEnded() => Report("Support session ended");

    /// <summary>
    /// SupportDesk calls this only after the file has been written, so the line also shows that the
    /// message was kept.
    /// </summary>
    public void NewConversationStarted(string message) => Report("New conversation started", message);

    public void ConversationEnded() => Report("Conversation ended");

    public void UserReplied(string message) => Report("User replied", message);

    public void UserCompletedSurvey(string json) => Report("User completed the survey", json);

    public void ConversationIsActive(string answer) => Report("Conversation is active", answer);

    public void AuthenticationFailed(string json) => Report("Authentication failed", json);

    /// <summary>
    /// Only null leaves out the colon; an empty argument still gives "User replied: ".
    /// </summary>
    private void Report(string notification, string? argument = null) =>
        Platform.Log.Info(argument is null ? notification : $"{notification}: {argument}");
}
