/*
 * Builds a screen manager out of small templates and test controllers, for tests that need
 * transitions to last several frames. The constructor adds the templates first, With then looks
 * them up to fill the config, and Start puts the module into the game, starts it and returns it.
 * The plain view and the controllers give load, intro and outro a fixed length in frames, or make
 * the load fail.
 */
using System.Collections;
using Fennow.Engine.Templates;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>A screen manager with a few plain screens, whose steps take some frames each.</summary>
public sealed class TestScreens
{
    private readonly UIModuleConfig config = new();
    private readonly TestGame game;

    public TestScreens(TestGame game)
    {
        this.game = game;
        game.Platform.Assets.Add(new TextFiles(
            ("plain.xml", """<Screen class="PlainTestView"/>"""),
            ("animated.xml", """<Screen class="AnimatedTestView"/>"""),
            ("still.xml", """<Screen class="AnimatedTestView" isAnimated="false"/>""")));
        game.Platform.ComponentTypes.Add(typeof(TestScreens).Assembly);
    }

    /// <param name="view">"plain", "animated" by the default machine, "still", or anything else for one that is missing.</param>
    public TestScreens With(EScreen type, string controller = nameof(PlainTestController), string view = "plain", params EScreen[] auxiliaries)
    {
        // A missing view gets a bare object in place of its template, so the entry exists and it
        // is the loading that fails. A second call for the same screen replaces the first entry.
        config.ScreenConfigDictionary[type] = new ScreenConfig
        {
            DefaultVariant = game.Content.Add(view, game.Platform.Assets.Find<Template>(view) ?? new object()),
            DefaultControllerType = controller,
            AuxiliaryScreens = [.. auxiliaries],
        };
        return this;
    }

    public UIModule Start()
    {
        var screens = game.Add<IUIModule, UIModule>(Create());
        game.Start();
        return screens;
    }

    /// <summary>One that is neither registered nor initialised.</summary>
    public UIModule Create() => new(game.Content.Add("screens", config), game.Content.Add("visuals", new UIVisualConfig()));
}

public sealed class PlainTestView : ScreenView
{
    public override IEnumerator Intro(string trigger) => Frames(3);

    public override IEnumerator Outro(string trigger) => Frames(2);

    /// <summary>
    /// Each null ends one step of the coroutine; with a count of 0 it is over at the first step.
    /// </summary>
    public static IEnumerator Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            yield return null;
        }
    }
}

public sealed class AnimatedTestView : ScreenView;

public sealed class PlainTestController : ScreenController
{
    private bool hasLoaded;

    public override void OnLoaded() => hasLoaded = true;

    public override void OnReveal()
    {
        Assert.True(hasLoaded, $"{ScreenType} is revealed before it was loaded.");
        if (ScreenType == EScreen.PopupPrompt)
        {
            GreyOutTopBar();
        }
    }

    protected override IEnumerator Initialize_Internal() => PlainTestView.Frames(2);
}

public sealed class FailingTestController : ScreenController<PlainTestView>
{
    protected override IEnumerator Initialize_Internal()
    {
        // Yielding first makes the error come one step into the initialisation, not at its start.
        // Tests look for this message to tell it from other errors.
        yield return null;
        throw new InvalidOperationException("no start");
    }
}
