/*
 * Works the inspector that F4 opens in a developer's game: its dumps, the record of lessons seen,
 * the choice of screens, the voice keys and the deletion of save files. The constructor opens it
 * for each test. Controls are clicked by name or label, and the outcome is read from the log, from
 * the global save handle in Saves or from the game's modules.
 */
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Diagnostics.Inspector;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class InspectorTests : IDisposable
{
    private readonly RunningGame game = DeveloperGame.InMenu();

    public InspectorTests() => game.Type(Key.F4);

    private static ISaveHandle Saves => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_dump_is_written_under_its_title()
    {
        var before = game.Log.Count;

        game.Click("Refresh Game");

        var dumps = game.Log.Skip(before).Select(static entry => entry.Message).ToList();
        Assert.Equal(
            "All Cards|Spell Cards|Minion Cards|Owned Cards|Deck|SoundDatabase|SoundDatabase|Tiers|allQuests \tDailyQuestDto[]|activeQuests \tActiveQuestDto[]|Current tutorial step",
            string.Join('|', dumps.Select(static dump => dump.Split(':')[0].Split('>')[^1])));
        Assert.Equal((true, false), (dumps[1].Contains(" FireBall\n"), dumps[2].Contains("FireBall")));
        Assert.Matches(@"^<color=lightblue>Tiers: 20</color>\ntier: 1, 0-\d+\n", dumps[7]);
    }

    [Fact]
    public void The_lessons_seen_are_read_only_from_a_file_that_is_there()
    {
        Saves.DeleteFile(TutorialModule.TutorialSaveKey);
        game.Click("Read Save Data");
        // Reading warns about the missing file and must not create one.
        Assert.Equal((LogLevel.Warning, false), (game.Log[^1].Level, Saves.FileExists(TutorialModule.TutorialSaveKey)));

        // Switches 2 and 3 are on when the data is saved. The third is then turned off, so it can
        // only be on again at the end because reading restored it.
        foreach (var control in (string[])["played2", "played3", "Set Save Data", "played3", "Read Save Data"])
        {
            game.Click(control);
        }

        // Switch n stands for bit n - 1, so switches 2 and 3 give 2 + 4 = 6, or 110 in binary.
        Assert.Equal("Read classData as: Deck, Clan\nclassData:\t110\nFlagUtil.BitCount: 2\nclassData: 6\n", game.LastLogged());
        var switches = game.The<InspectorPanel>().Played;
        Assert.Equal("01100", string.Concat(switches.Select(static toggle => toggle.IsOn ? 1 : 0)));
        // The last of the five switches is 1 << 4 = 16, which must be the highest lesson. A lesson
        // added without a switch fails here.
        Assert.Equal(Enum.GetValues<EContextualTutorial>().Max(), (EContextualTutorial)(1 << (switches.Count - 1)));
    }

    [Fact]
    public void A_screen_is_hidden_and_shown()
    {
        var screens = GameEngine.Module<IUIModule>();

        game.Click("Hide");
        // The next screen is asked for only when the first is hidden and no transition is running.
        game.RunUntil(() => !screens.IsViewRevealed(EScreen.PlayerInfoAuxiliary) && !screens.IsTransitioning());
        game.Choose("screenChoice", "ShopScreen");
        game.Click("Show");

        game.RunUntil(() => screens.IsViewRevealed(EScreen.ShopScreen));
    }

    [Fact]
    public void The_voice_keys_answer_only_while_their_switch_is_on()
    {
        // Presses the key, lets a moment pass and looks for the line among the clips of the sound
        // sources.
        bool Says(Key key, string line)
        {
            game.Type(key);
            game.Run(0.1);
            return game.Platform.Sounds.Sources.Any(source => source.Clip?.File.Contains($"MadGnome_{line}") == true);
        }

        Assert.False(Says(Key.Digit1, "hurt"));
        game.Click("voiceKeys");
        Assert.True(Says(Key.Digit1, "hurt"));
        game.Run(3);
        Assert.True(Says(Key.Digit7, "strike"));
    }

    [Fact]
    public void The_third_press_deletes_two_save_files_once_and_never_the_account()
    {
        string[] files = [TutorialModule.TutorialSaveKey, CampaignModule.SaveKey, AccountModule.LOCAL_ACCOUNT_KEY];
        // Creates the tutorial's file, and the next line the campaign's, so that there is
        // something to delete. The account's file exists from the start of the game.
        game.Click("Set Save Data");
        Saves.SaveTextFile(CampaignModule.SaveKey, new object());

        game.Click("Saves and server");
        game.Click("Delete Save Game");
        // The label counts the presses, so each click also proves that the one before was counted.
        game.Click("Delete Save Game (1/3)");
        Assert.Equal([true, true, true], files.Select(Saves.FileExists));
        game.Click("Delete Save Game (2/3)");
        Assert.Equal([false, false, true], files.Select(Saves.FileExists));
        // Written again to show that a fourth press, on the button that now reports the deletion,
        // deletes nothing more.
        Saves.SaveTextFile(CampaignModule.SaveKey, new object());
        game.Click("Save Game Deleted!");
        Assert.True(Saves.FileExists(CampaignModule.SaveKey));

        game.The<DevConsoleServerUrl>().VorlixServerUrl = "https://example.org";
        game.Choose("dropDown", "dev");
        Assert.True(game.Shows("https://example.org/dev"));
        game.Click("Start");
        Assert.Empty(game.Platform.Scenes.FindAll<DevConsole>());
    }
}
