using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Samples;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class ConfiguredScreenTests
{
    public static IEnumerable<object[]> Cases => ManagedScreenSamples.Names.Select(static sample => new object[] { sample });

    [ParallelTheory]
    [MemberData(nameof(Cases))]
    public void Every_screen_opens_with_all_its_texts_whole_in_every_language(string sample)
    {
        for (var language = 0; language < Texts.Languages.Count;)
        {
            using var game = RunningGame.InMenu();
            game.Platform.Texts.Language = Texts.Languages[language];
            game.Await(ManagedScreenSamples.Open(sample));
            game.Run(0.6);
            var screen = GameEngine.Module<IUIModule>().GetView<ScreenView>(ManagedScreenSamples.ScreenOf(sample))!.Object;

            // The open screen is read in one language after the other. One that was given translated texts keeps them, and opens anew.
            do
            {
                Readability.Check(screen);
                language++;
            }
            while (language < Texts.Languages.Count && Follows(screen, game, Texts.Languages[language]));
        }
    }

    /// <summary>Changes the language, and tells whether the screen has left the old one behind.</summary>
    private static bool Follows(SceneObject screen, RunningGame game, string language)
    {
        var texts = game.Platform.Texts;
        var old = All();
        texts.Language = language;
        game.Run(0.05);
        old.ExceptWith(All());
        return !Readability.TextsOf(screen).Exists(text => old.Contains(text.Value.Trim()));

        HashSet<string> All() => [.. texts.Terms.Select(term => texts[term])];
    }
}
