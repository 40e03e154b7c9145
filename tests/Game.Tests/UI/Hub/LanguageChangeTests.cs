/*
 * Checks that a change of language reaches the words of screens already loaded, and that a
 * language asked for at the start outranks the saved one without replacing it. The first test
 * opens a sampled screen in German, switches to Spanish through the settings and then looks for
 * words that only German has. Those words come from the game's own terms, so no list of forbidden
 * words has to be kept.
 */
using System.Text.RegularExpressions;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Samples;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class LanguageChangeTests
{
    /// <summary>Every sample of a screen that has the top bar, and with it the way to the settings.</summary>
    public static IEnumerable<object[]> MenuSamples()
    {
        var screens = ManagedScreenSamples.Configured();

        // The developers' windows speak English only, and cover the way to the settings.
        return ManagedScreenSamples.Names.Except(new DeveloperSamples().Samples.Select(static sample => sample.Name))
            .Where(name => screens[ManagedScreenSamples.ScreenOf(name)].AuxiliaryScreens.Contains(EScreen.PlayerInfoAuxiliary))
            .Select(static name => new object[] { name });
    }

    [ParallelTheory]
    [MemberData(nameof(MenuSamples))]
    public void No_word_of_the_old_language_is_left_on_any_loaded_screen(string sample)
    {
        using var game = RunningGame.InMenu();
        var texts = game.Platform.Texts;

        // The players of the samples write English.
        var english = Vocabulary(texts);
        // The terms answer in the language set at that moment, so each vocabulary must be gathered
        // before the next switch.
        texts.Language = "de";
        var german = Vocabulary(texts);
        game.Await(ManagedScreenSamples.Open(sample));

        game.OpenSettings();
        game.Click("languageButton");
        game.Click("Español");
        game.Settle();

        // A word that German shares with English or Spanish proves nothing, so only those of
        // German alone stay in the set.
        german.ExceptWith([.. english, .. Vocabulary(texts)]);
        Assert.True(game.Shows("Ajustes"));
        // Inactive texts are searched too, as they could come into sight later with the old words.
        Assert.DoesNotContain(game.Platform.Scenes.FindAll<Text>(includeInactive: true).Select(static text => text.Value), value => WordsOf(value).Any(german.Contains));
    }

    [Fact]
    public void A_language_asked_for_at_the_start_holds_before_the_saved_one_and_is_not_saved()
    {
        using var game = TestGame.WithBuiltContent(language: "fr");
        game.Add<ISaveModule, SaveModule>(new SaveModule());
        game.Add<ISoundModule, SoundModule>(new SoundModule(AssetPath.Of("config/SoundModuleConfig")));
        var settings = game.Add<ISettingModule, SettingModule>(new SettingModule());
        game.Start();
        // This is the player's own choice. Initialize puts "fr" over it, yet Save still writes
        // "de".
        settings.Language = "de";

        game.Run(until: settings.Initialize()!);

        Assert.Equal(("fr", "fr"), (settings.Language, game.Platform.Texts.Language));
        settings.Save();
        Assert.Equal("de", GameEngine.Module<ISaveModule>().GetGlobalSaveHandle().LoadTextFile<SettingInfoData>(SettingModule.SettingSaveKey).language);
    }

    private static HashSet<string> Vocabulary(Texts texts) => [.. texts.Terms.SelectMany(term => WordsOf(texts[term]))];

    /// <summary>
    /// Digits and punctuation separate words and case is kept: "2 von 3 Siegen" gives "von" and
    /// "Siegen".
    /// </summary>
    private static IEnumerable<string> WordsOf(string text) => Regex.Matches(text, @"\p{L}+").Select(static match => match.Value);
}
