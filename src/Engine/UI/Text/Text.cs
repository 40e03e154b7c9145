using Fennow.Engine.Localisation;

namespace Fennow.Engine.UI;

/// <summary>Shows a text. A longer one than its rectangle allows gets a little smaller, then breaks into lines.</summary>
public sealed class Text : Graphic
{
    private readonly TextLayout layout = new();
    private string value = "";
    private string term = "";
    private Wording? compose;
    private string font = "AlegreyaSans-Medium";
    private float fontSize = 34;
    private float lineHeight = 1.2f;
    private float letterSpacing;
    private float wordSpacing;
    private TextAlignment alignment = TextAlignment.Left;
    private bool wraps;
    private bool hasMarkup = true;
    private float outline;
    private Color outlineColor = Color.FromHex("#140C24");
    private bool isRead;
    private Rect? placedIn;

    public string Value
    {
        get => value;
        set
        {
            (term, compose) = ("", null);
            ChangeText(ref this.value, value);
        }
    }

    /// <summary>Shows one of the game's texts and follows the language, until a <see cref="Value"/> is set.</summary>
    [Term]
    public string Term
    {
        get => term;
        set
        {
            (term, compose) = (value, null);
            Translate();
        }
    }

    /// <summary>A name in the list of fonts.</summary>
    [FontName]
    public string Font
    {
        get => font;
        set => ChangeText(ref font, value);
    }

    public float FontSize
    {
        get => fontSize;
        set => ChangeText(ref fontSize, value);
    }

    /// <summary>A fraction of the font size.</summary>
    public float LineHeight
    {
        get => lineHeight;
        set => ChangeText(ref lineHeight, value);
    }

    /// <summary>A fraction of the font size.</summary>
    public float LetterSpacing
    {
        get => letterSpacing;
        set => ChangeText(ref letterSpacing, value);
    }

    /// <summary>Widens each space by a fraction of the size, as for an outline that would close it.</summary>
    public float WordSpacing
    {
        get => wordSpacing;
        set => ChangeText(ref wordSpacing, value);
    }

    public TextAlignment Alignment
    {
        get => alignment;
        set
        {
            placedIn = null;
            Change(ref alignment, value);
        }
    }

    /// <summary>Whether it breaks into lines at full size; otherwise it shrinks first.</summary>
    public bool Wraps
    {
        get => wraps;
        set => ChangeText(ref wraps, value);
    }

    /// <summary>Switched off for what other players write.</summary>
    public bool HasMarkup
    {
        get => hasMarkup;
        set => ChangeText(ref hasMarkup, value);
    }

    /// <summary>How far the outline stands out around the letters.</summary>
    public float Outline
    {
        get => outline;
        set => Change(ref outline, value);
    }

    public Color OutlineColor
    {
        get => outlineColor;
        set => Change(ref outlineColor, value);
    }

    /// <summary>Each character and sprite where it stands, in the units of <see cref="InterfaceComponent.Area"/>.</summary>
    public TextLayout Placed
    {
        get
        {
            var box = Area.Rect;
            if (placedIn != box)
            {
                Read();
                layout.Arrange(box, alignment);
                placedIn = box;
            }

            return layout;
        }
    }

    /// <summary>As <see cref="Term"/>, with values for its <c>{[name]}</c> parameters.</summary>
    public void SetTerm(string term, params (string Name, object? Value)[] parameters) => Compose(texts => texts.Get(term, parameters));

    /// <summary>For numbers, which each language writes in its own way: <c>Write($"{trophies:n0} / {goal:n0}")</c>.</summary>
    public void Write(FormattableString numbers) => Compose(texts => numbers.ToString(texts.Numbers));

    /// <summary>For what is put together from several texts: it is composed now, and again in each new language.</summary>
    public void Compose(Wording compose)
    {
        (term, this.compose) = ("", compose);
        Translate();
    }

    public override LayoutSize Measure(Axis axis)
    {
        Read();
        // Measuring for another width breaks the lines anew.
        placedIn = null;
        if (axis == Axis.Vertical)
        {
            return LayoutSize.Fixed(layout.Measure(Area.Size.X).Y);
        }

        var width = layout.Measure().X;
        return new LayoutSize(wraps ? 0 : width * layout.SmallestScale, width);
    }

    internal void Translate()
    {
        if (compose is not null)
        {
            ChangeText(ref value, compose(Platform.Texts));
        }
        else if (term.Length > 0)
        {
            ChangeText(ref value, Platform.Texts[term]);
        }
    }

    private void Read()
    {
        // Without its font, as in most tests or after a slip in a template, a text is empty and the frame goes on.
        if (!isRead && Platform.Fonts.Has(font))
        {
            layout.Read(value, new TextFormat(Platform.Fonts.Get(font), fontSize, lineHeight, letterSpacing, wraps, hasMarkup, wordSpacing), Platform.Sprites);
            isRead = true;
        }
    }

    private void ChangeText<T>(ref T field, T newValue)
    {
        if (!EqualityComparer<T>.Default.Equals(field, newValue))
        {
            isRead = false;
            placedIn = null;
            ChangeLayout(ref field, newValue);
        }
    }
}
