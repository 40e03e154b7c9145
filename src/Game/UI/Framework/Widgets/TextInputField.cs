using Fennow.Engine;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>A field that can say what is wrong with its text, and go back to what it held at its start.</summary>
public sealed class TextInputField : InputField
{
    private string initialValue = "";
    private Color initialInputColor;
    private Color initialLabelColor;

    /// <summary>Seen while there is an error.</summary>
    public Text? Error { get; set; }

    public Color ErrorStateInputColor { get; set; } = Color.FromHex("#FF7A80");

    public Color ErrorStateLabelColor { get; set; } = Color.FromHex("#FF7A80");

    public bool HasError { get; private set; }

    public bool HasInitialValue => Value == initialValue;

    /// <param name="overrideError">Null keeps what the error text says.</param>
    public void ShowError(string? overrideError = null)
    {
        HasError = true;
        Content?.Color = ErrorStateInputColor;
        Label?.Color = ErrorStateLabelColor;
        if (overrideError is not null)
        {
            Error?.Value = overrideError;
        }

        Error?.Object.SetActive(true);
    }

    public void HideError()
    {
        HasError = false;
        ResetColor();
        Error?.Object.SetActive(false);
    }

    public void ResetColor()
    {
        Content?.Color = initialInputColor;
        Label?.Color = initialLabelColor;
    }

    public void ResetToInitialState()
    {
        HideError();
        Value = RestoredValue = initialValue;
    }

    /// <summary>Not at the start: a screen may show an error before that, whose colours must not count as the usual ones.</summary>
    protected override void OnCreated()
    {
        initialInputColor = Content?.Color ?? Color.White;
        initialLabelColor = Label?.Color ?? Color.White;
    }

    protected override void OnStart() => initialValue = Value;
}
