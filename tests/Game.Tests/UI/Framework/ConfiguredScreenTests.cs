using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Samples;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class ConfiguredScreenTests
{
    public static IEnumerable<object[]> Cases =>
        ManagedScreenSamples.Names.SelectMany(static sample => Texts.Languages.Select(language => new object[] { sample, language }));

    [ParallelTheory]
    [MemberData(nameof(Cases))]
    public void Every_screen_opens_with_all_its_texts_whole_in_every_language(string sample, string language)
    {
        using var game = RunningGame.InMenu();
        game.Platform.Texts.Language = language;

        game.Await(ManagedScreenSamples.Open(sample));
        game.Run(0.6);

        Readability.Check(GameEngine.Module<IUIModule>().GetView<ScreenView>(ManagedScreenSamples.ScreenOf(sample))!.Object);
    }
}
