/*
 * Drives the sample gallery screen by mouse and keyboard alone and judges the result by what is
 * drawn, focused or held in the controls. The constructor opens the gallery, each test posts input
 * through Click and Do, which also run the frames that let it take effect, and Dispose fails the
 * test if the log holds a warning or worse.
 */
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Samples;

namespace Fennow.Game.Tests.Samples;

public sealed class GalleryTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBuiltContent();

    public GalleryTests() => game.Run(until: SampleScreens.Open(game.Platform, "gallery"));

    private SceneObject? Focused => game.Platform.Interface.Focus.Selected;

    [Fact]
    public void The_widgets_answer_the_mouse_without_a_window()
    {
        Click("switch");
        // A click lands on the middle of the control, hence the value of about 0.5 expected below.
        Click("slider");
        Click("field");
        Do(new TextTyped("Zora"));
        Click("dropDown");
        Do(new KeyPressed(Key.Down), new KeyPressed(Key.Enter), new KeyPressed(Key.Escape));

        Assert.True(Find<Toggle>("switch").IsOn);
        Assert.Equal(0.5f, Find<Slider>("slider").Value, 0.01f);
        Assert.True(Shows("Zora") && Shows("Français") && !Shows("Your name") && !Shows("Deutsch"));

        Click("listsTab");
        Assert.True(Shows("500 rows") && Shows("Vorira") && !Shows("Buttons"));
    }

    [Fact]
    public void A_dialog_keeps_pointer_and_keyboard_to_itself_until_it_is_closed()
    {
        Click("dialogButton");
        // The open dialog must swallow this click: had the tab changed, "Buttons" would be gone,
        // as it is after the click on listsTab in the test above.
        Click("picturesTab");
        Assert.True(Shows("Give up?") && Shows("Buttons"));

        Do(new KeyPressed(Key.Tab));
        Assert.Equal("stayButton", Focused?.Name);
        Do(new KeyPressed(Key.Enter));
        Assert.False(Shows("Give up?"));

        Click("dialogButton");
        Do(new KeyPressed(Key.Escape));
        Assert.False(Shows("Give up?"));
    }

    [Fact]
    public void The_keyboard_reaches_what_was_scrolled_out_of_sight()
    {
        Click("listsTab");
        var cards = game.Platform.Scenes.FindAll<ScrollView>().Single(static view => view.IsHorizontal);

        Do(new KeyPressed(Key.Tab));
        // Six presses of Right must end on the last child of the row, so a longer row needs a
        // higher bound.
        for (var card = 1; card < 7; card++)
        {
            Do(new KeyPressed(Key.Right));
        }

        Assert.Same(cards.Content!.Object.Children[^1], Focused);
        // Focus alone would not prove that the view scrolled along; the middle of the card must
        // also lie within the visible area.
        Assert.True(cards.Area.Contains(((RectTransform)Focused!.Transform).Bounds.Center));
    }

    public void Dispose()
    {
        // Closing comes first, so that warnings logged while the game shuts down count too.
        game.Dispose();
        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
    }

    private T Find<T>(string name)
        where T : Control => game.Platform.Scenes.FindAll<T>().First(control => control.Object.Name == name);

    /// <summary>
    /// Goes by the drawn items and compares the whole text, so words that are in the scene but not
    /// drawn do not count.
    /// </summary>
    private bool Shows(string words) => game.Platform.Interface.Drawing.Items.ToArray().Any(item => item.Source is Text text && text.Value == words);

    /// <summary>
    /// Presses at a place, not on the control itself, so whatever lies on top gets the click.
    /// </summary>
    private void Click(string name)
    {
        var place = Find<Control>(name).Area.Bounds.Center;
        Do(new PointerPressed(place), new PointerReleased(place));
    }

    private void Do(params InputEvent[] inputs)
    {
        // All inputs are queued before the first of the 30 frames runs.
        Array.ForEach(inputs, game.Platform.Input.Post);
        game.Run(frames: 30);
    }
}
