/*
 * Opens the support form in a running game and checks what it writes and shows. Messages are not
 * sent anywhere but saved as files in the support folder under the save folder, and the form then
 * shows the path. The tests read these files back, block the folder to make a save fail, and count
 * the questions on the FAQ page.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Support;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Services;

public sealed class SupportTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    /// <summary>
    /// Looked up on each use, and only there once a Support call has opened the screen.
    /// </summary>
    private static SupportPromptView Form => Screens.GetView<SupportPromptView>(EScreen.SupportPrompt)!;

    private static IHelpshiftModule Support => GameEngine.Module<IHelpshiftModule>();

    private string Folder => Path.Combine(game.SaveFolder, "support");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_message_gets_a_file_that_tells_who_wrote_it_and_holds_nothing_secret()
    {
        var account = GameEngine.Module<IAccountModule>();
        OpenMessagePage();
        Assert.False(Form.SaveButton.Interactable);

        // The second message goes through the same open form, so its file matches only if the
        // field was emptied after the first save.
        foreach (var message in new[] { "My hero is stuck.", "Now he is free." })
        {
            game.Click("messageField");
            game.Do(new TextTyped(message));
            game.Click("saveButton");

            Assert.True(game.Shows("Nothing was sent"));
            var time = DateTimeOffset.FromUnixTimeMilliseconds(game.Platform.Clock.Epoch);
            // The pattern is anchored at both ends, so any further line in the file, such as a
            // secret, would fail it. Of the time only the year is compared, the rest just by its
            // characters.
            Assert.Matches(
                $@"^User id: {account.UserId}\nName: {account.UserName}\nVersion: {Installation.Version}\nTime: {time.Year}[-\d :]+Z\n\nHelp and support\n{message}\n$",
                File.ReadAllText(Form.PathTxt.Value).ReplaceLineEndings("\n"));
        }

        game.Click("closeButton");
        game.Settle();
        Assert.Equal(2, Directory.GetFiles(Folder).Length);
        // Each log line is cut at its first colon, which drops the details. Two messages make two
        // conversations within one session.
        Assert.Equal(
            ["Support session began", "New conversation started", "New conversation started", "Support session ended"],
            game.Log.Select(static entry => entry.Message.Split(':')[0]).Where(static line => line.Contains("session") || line.Contains("conversation")));
    }

    [Fact]
    public void A_message_that_cannot_be_written_stays_for_another_try()
    {
        // A file with the folder's name keeps the folder from being created, so the save fails.
        File.WriteAllText(Folder, "in the folder's way");
        OpenMessagePage();
        game.Do(new TextTyped("My hero is stuck."));
        // Escape must leave both the form and the typed text in place, since the save button is
        // clicked next.
        game.Type(Key.Escape);

        game.Click("saveButton");
        Assert.Equal((true, false, true), (game.Shows("Screens/Help/failure"), game.Shows("Nothing was sent"), game.Shows("My hero is stuck.")));

        File.Delete(Folder);
        game.Click("saveButton");
        // Assert.Single also shows that the failed try left no file of its own.
        Assert.Contains("My hero is stuck.", File.ReadAllText(Assert.Single(Directory.GetFiles(Folder))));
    }

    [Theory]
    [InlineData("rewards", null, 3)]
    [InlineData(null, "chests", 1)]
    [InlineData(null, "no such question", 10)]
    public void A_section_or_one_question_can_be_shown_alone(string? section, string? question, int count)
    {
        // Just one of the two arguments is set in each row. An unknown question falls back to the
        // whole page with its 10 questions.
        Action<string> show = section is null ? Support.ShowSingleFAQ : Support.ShowFAQSection;

        show(section ?? question!);
        game.Settle();

        // Questions are counted by their question marks, so an answer that contains one would
        // change the count.
        Assert.Equal(count, Form.FaqPage.Words().Count(static letter => letter == '?'));
        Assert.True(game.Shows("Faq/chests/answer"));
    }

    private void OpenMessagePage()
    {
        Support.ShowDynamicForm();
        game.Click("Screens/Help/txtMessageUs");
    }
}
