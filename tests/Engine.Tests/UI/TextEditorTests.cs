/*
 * Checks caret movement, selection, deletion and insertion by writing the state before and after
 * as one marked string. Keys_edit_at_the_caret strips the marks, places the caret, runs the
 * command that the first word of the key names, and compares what Written makes of the editor.
 */
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

/// <summary>A text is written with | for the caret and [ ] around what is selected.</summary>
public sealed class TextEditorTests
{
    [Theory]
    [InlineData("back", "Hi |there", "Hi|there")]
    [InlineData("back word", "red dragon flies|", "red dragon |")]
    [InlineData("delete word", "red |dragon flies", "red |flies")]
    [InlineData("delete", "a|", "a|")]
    [InlineData("back", "a👩‍🚀|b", "a|b")]
    [InlineData("left", "a👩‍🚀|", "a|👩‍🚀")]
    [InlineData("right word", "|red dragon", "red |dragon")]
    [InlineData("select left word", "red dragon|", "red |dragon]")]
    [InlineData("left", "red [dragon|", "red |dragon")]
    [InlineData("write x", "red [dragon|", "red x|")]
    [InlineData("write a\nb\tc", "|", "abc|")]
    [InlineData("all", "red| dragon", "[red dragon|")]
    public void Keys_edit_at_the_caret(string key, string before, string after)
    {
        var editor = new TextEditor();
        editor.Reset(before.Replace("|", "").Replace("[", ""));
        // The first call puts the anchor at the bracket, or at the caret if there is none, and the
        // second extends to the caret. Each index is counted without the other mark: "red
        // [dragon|" gives 4 and 10.
        editor.Place(before.Replace("|", "").IndexOf('[') is >= 0 and var start ? start : before.IndexOf('|'), selects: false);
        editor.Place(before.Replace("[", "").IndexOf('|'), selects: true);

        var byWord = key.EndsWith("word");
        switch (key.Split(' ')[0])
        {
            case "back":
                editor.Delete(-1, byWord);
                break;
            case "delete":
                editor.Delete(1, byWord);
                break;
            case "left":
                editor.Move(-1, byWord, selects: false);
                break;
            case "right":
                editor.Move(1, byWord, selects: false);
                break;
            case "select":
                editor.Move(-1, byWord, selects: true);
                break;
            case "write":
                editor.Insert(key["write ".Length..]);
                break;
            case "all":
                editor.SelectAll();
                break;
        }

        Assert.Equal(after, Written(editor));
    }

    [Fact]
    public void A_limit_cuts_off_what_is_too_long_between_characters()
    {
        var editor = new TextEditor { Limit = 6 };
        // The astronaut is one character to the reader but five UTF-16 units, so 3 + 5 passes the
        // limit of 6. It is left out whole, along with all that follows.
        editor.Insert("dra👩‍🚀gon");
        Assert.Equal("dra|", Written(editor));
        editor.Insert("gonfly");
        Assert.Equal("dragon|", Written(editor));
    }

    private static string Written(TextEditor editor)
    {
        var text = editor.Text.Insert(editor.Caret, "|");
        return !editor.HasSelection ? text
            : editor.Anchor < editor.Caret ? text.Insert(editor.Anchor, "[")
            : text.Insert(editor.Anchor + 1, "]");
    }
}
