using System.Numerics;
using System.Text;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>A screen made of a test's own elements, and a pointer to use them with.</summary>
public sealed class WidgetFixture : IContentSource
{
    private readonly TestGame game;
    private readonly Dictionary<string, string> files;

    /// <param name="further">Other files that the elements need, by their path.</param>
    public WidgetFixture(TestGame game, string elements, params (string Path, string Text)[] further)
    {
        this.game = game;
        files = further.ToDictionary();
        files["stage.xml"] = $"<Screen name=\"stage\">{elements}</Screen>";
        game.Platform.Assets.Add(this);
        game.Platform.ComponentTypes.Add(typeof(WidgetFixture).Assembly);
        Root = game.Platform.Assets.Get<Template>("stage").Instantiate(game.Platform);
        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
        game.Run();
    }

    public SceneObject Root { get; }

    IEnumerable<string> IContentSource.Paths => files.Keys;

    byte[]? IContentSource.Read(string path) => files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null;

    public T Get<T>(string name)
        where T : class => Root.Find(name)!.Get<T>()!;

    public RectTransform AreaOf(string name) => (RectTransform)Root.Find(name)!.Transform;

    public Vector2 CenterOf(string name) => AreaOf(name).Bounds.Center;

    public void Click(string name) => Do(new PointerPressed(CenterOf(name)), new PointerReleased(CenterOf(name)));

    public void Do(params InputEvent[] inputs)
    {
        Array.ForEach(inputs, game.Platform.Input.Post);
        game.Run();
    }

    public void Wait(double seconds) => game.Run((int)Math.Round(seconds * 60));
}
