using System.Numerics;
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Reading;

/// <summary>
/// A long text to read, moved by wheel, drag and keys. Each of its lines is a paragraph, and one that begins with
/// <see cref="HeadingMark"/> a heading.
/// </summary>
public sealed partial class ScrollingText : Control, IKeyHandler
{
    public const string HeadingMark = "# ";

    private const int MAX_CHARACTERS = 5000;
    private const float ArrowStep = 120;

    /// <summary>Of the visible height: the last lines of a page stay in sight.</summary>
    private const float PageStep = 0.85f;

    private readonly List<SceneObject> pieces = [];
    private Wording? compose;

    public required ScrollView Scroll { get; set; }

    public required SceneObject ContentContainer { get; set; }

    public required Template HeadingTemplate { get; set; }

    public required Template ContentTxtTemplate { get; set; }

    /// <summary>Takes the place of the text before. It is composed now, and again in each new language.</summary>
    public void Show(Wording composeText)
    {
        compose = composeText;
        Rebuild();
    }

    public bool TakeKey(KeyPressed key)
    {
        var page = Scroll.Area.Size.Y * PageStep;
        float? down = key.Key switch
        {
            Key.Up => -ArrowStep,
            Key.Down => ArrowStep,
            Key.PageUp => -page,
            Key.PageDown or Key.Space => page,
            Key.Home => -Scroll.Content?.Size.Y,
            Key.End => Scroll.Content?.Size.Y,
            _ => null,
        };
        if (down is { } way)
        {
            Scroll.Glide(new Vector2(0, way));
        }

        return down is not null;
    }

    /// <summary>Whole lines with a blank one between them, a new chunk each time the text passes a multiple of the length.</summary>
    internal static List<string> SpliceText(string text, int lineLength)
    {
        var count = 0;
        return
        [
            .. text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .GroupBy(line => (count += line.Length + 1) / lineLength)
                .Select(static lines => string.Join("\n\n", lines)),
        ];
    }

    protected override void OnCreated() => Subscribe(Rebuild, h => Platform.Texts.LanguageChanged += h, h => Platform.Texts.LanguageChanged -= h);

    /// <summary>It is a control for the keys' sake only, and does not light up or give way under the pointer.</summary>
    protected override void OnStateChanged()
    {
    }

    [GeneratedRegex($"^({HeadingMark}.*)$", RegexOptions.Multiline)]
    private static partial Regex Heading();

    private void Rebuild()
    {
        pieces.ForEach(static piece => piece.Destroy());
        pieces.Clear();
        foreach (var part in Heading().Split(compose?.Invoke(Platform.Texts) ?? ""))
        {
            if (part.StartsWith(HeadingMark, StringComparison.Ordinal))
            {
                Add(HeadingTemplate, part[HeadingMark.Length..]);
            }
            else
            {
                SpliceText(part, MAX_CHARACTERS).ForEach(chunk => Add(ContentTxtTemplate, chunk));
            }
        }
    }

    private void Add(Template template, string value)
    {
        var piece = template.Instantiate<Column>(Platform, ContentContainer).Object;
        piece.GetInChildren<Text>()?.Value = value;
        pieces.Add(piece);
    }
}
