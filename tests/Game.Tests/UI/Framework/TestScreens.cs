using System.Collections;
using System.Text;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>A screen manager with a few plain screens, whose steps take some frames each.</summary>
public sealed class TestScreens : IContentSource
{
    private const string Markup = """
        <Area class="PlainTestView"><Component class="Canvas"/></Area>
        """;

    private readonly UIModuleConfig config = new();
    private readonly TestGame game;

    public TestScreens(TestGame game)
    {
        this.game = game;
        game.Platform.Assets.Add(this);
        game.Platform.ComponentTypes.Add(typeof(TestScreens).Assembly);
    }

    IEnumerable<string> IContentSource.Paths => ["plain.xml"];

    byte[]? IContentSource.Read(string path) => path == "plain.xml" ? Encoding.UTF8.GetBytes(Markup) : null;

    public TestScreens With(EScreen type, string controller = nameof(PlainTestController), params EScreen[] auxiliaries)
    {
        config.ScreenConfigDictionary[type] = new ScreenConfig
        {
            DefaultVariant = game.Content.Add("plain", game.Platform.Assets.Get<Template>("plain")),
            DefaultControllerType = controller,
            AuxiliaryScreens = [.. auxiliaries],
        };
        return this;
    }

    public UIModule Start()
    {
        var screens = game.Add<IUIModule, UIModule>(new UIModule(
            game.Content.Add("screens", config),
            game.Content.Add("visuals", new UIVisualConfig())));
        game.Start();
        return screens;
    }
}

public sealed class PlainTestView : ScreenView
{
    public override IEnumerator Intro(string trigger) => Frames(3);

    public override IEnumerator Outro(string trigger) => Frames(2);

    public static IEnumerator Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            yield return null;
        }
    }
}

public sealed class PlainTestController : ScreenController<PlainTestView>
{
    protected override IEnumerator Initialize_Internal() => PlainTestView.Frames(2);
}

public sealed class FailingTestController : ScreenController<PlainTestView>
{
    protected override IEnumerator Initialize_Internal()
    {
        yield return null;
        throw new InvalidOperationException("no start");
    }
}
