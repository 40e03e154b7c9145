/*
 * Checks a text field through typing, the pointer, the clipboard and the keys that end or move the
 * writing. The constructor builds a field of 300 x 100 with a text inside and writes its four
 * events with their values into one list. Tests set a first value silently, so that the list holds
 * only what the input caused.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class InputFieldTests
{
    private readonly InterfaceFixture stage = new();
    private readonly InputField field;
    private readonly List<string> story = [];

    public InputFieldTests()
    {
        TestFonts.Open(stage.Platform.Fonts);
        field = stage.Area("field", 0, 0, 300, 100).Add<InputField>();
        var text = new SceneObject(stage.Platform, "text", isInterface: true).Add<Engine.UI.Text>();
        text.Object.SetParent(field.Object, keepsWorldPlacement: false);
        // Anchored at the left middle and as wide as its letters, the text can grow past the field
        // and be moved within it.
        text.Area.AnchorMin = text.Area.AnchorMax = text.Area.Pivot = new Vector2(0, 0.5f);
        text.Area.FitsWidth = text.Area.FitsHeight = true;
        field.Content = text;
        field.Selected += value => story.Add($"selected {value}");
        field.Changed += value => story.Add($"changed {value}");
        field.Submitted += value => story.Add($"submitted {value}");
        field.Deselected += value => story.Add($"left {value}");
    }

    [Fact]
    public void Writing_reports_each_change_and_Enter_submits()
    {
        field.Set("Zo", tells: false);
        // The click lands to the right of the letters, so the caret stands at the end and typing
        // appends.
        stage.Click(290, 50);
        stage.Do(new TextTyped("r"), new TextTyped("a"));
        stage.Type(Key.Enter);
        stage.Click(800, 800);
        Assert.Equal(["selected Zo", "changed Zor", "changed Zora", "submitted Zora", "left Zora"], story);
    }

    [Fact]
    public void Escape_only_leaves_the_field_and_brings_the_old_text_back()
    {
        field.Set("old", tells: false);
        field.Activate();
        // The field uses up this Escape, so it does not count as the back key; the next one, with
        // the field left, does.
        stage.Do(new TextTyped("er"), new KeyPressed(Key.Escape));
        Assert.False(stage.Platform.Interface.Focus.IsBackPressed);
        Assert.Equal("old", field.Value);
        Assert.False(field.IsFocused);

        stage.Type(Key.Escape);
        Assert.True(stage.Platform.Interface.Focus.IsBackPressed);
    }

    [Fact]
    public void The_pointer_selects_and_the_clipboard_takes_it()
    {
        field.Set("dragon", tells: false);
        stage.Frame();
        // One unit to the right of the caret after "dr". The text begins at x = 0 of the screen,
        // so a place in the text can serve as a pointer position.
        var start = field.Content!.Placed.CaretAt(2).X + 1;
        stage.Press(start, 50);
        stage.Move(290, 50);
        stage.Release(290, 50);
        // Cutting "agon" leaves "dr"; the first paste makes "dragon" and the second "dragonagon".
        stage.Do(new KeyPressed(Key.X, KeyModifiers.Control), new KeyPressed(Key.V, KeyModifiers.Control), new KeyPressed(Key.V, KeyModifiers.Control));

        Assert.Equal("agon", stage.Platform.Device.Clipboard.Text);
        Assert.Equal("dragonagon", field.Value);
    }

    [Fact]
    public void A_long_text_moves_so_that_the_caret_stays_in_sight()
    {
        field.Activate();
        stage.Do(new TextTyped("a very long name for such a small field"));
        Assert.True(field.Content!.Area.Size.X > 300);
        // With the caret at the end, the right edge of the text meets that of the field; Home
        // brings the left edge back to 0.
        Assert.Equal(300, field.Content.Area.Bounds.Max.X, 0.1f);

        stage.Type(Key.Home);
        Assert.Equal(0, field.Content.Area.Bounds.X, 0.1f);
    }
}
