using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Reading;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Support;

/// <summary>Two tabs: a field for a message, and the answers to common questions.</summary>
public sealed class SupportPromptView : ScreenView
{
    public event Action<string>? MessageConfirmed;

    public required UToggleButton MessageTab { get; set; }

    public required UToggleButton FaqTab { get; set; }

    public required SceneObject MessagePage { get; set; }

    public required ScrollingText FaqPage { get; set; }

    public required InputField MessageField { get; set; }

    public required Button SaveButton { get; set; }

    /// <summary>Below the field, where the three notes take turns.</summary>
    public required SceneObject HintNote { get; set; }

    /// <inheritdoc cref="HintNote"/>
    public required SceneObject SavedNote { get; set; }

    /// <inheritdoc cref="HintNote"/>
    public required SceneObject FailureNote { get; set; }

    public required Text PathTxt { get; set; }

    /// <summary>The first line of each message, like the subject of a letter. An empty field shows it.</summary>
    private string Subject => Platform.Texts["Screens/Help/txtSupport"];

    public void OpenTab(bool isMessage)
    {
        (isMessage ? MessageTab : FaqTab).SetToggleValue(true, triggerEvents: false);
        MessagePage.SetActive(isMessage);
        FaqPage.Object.SetActive(!isMessage);
    }

    public void ClearMessage()
    {
        MessageField.Value = "";
        OnMessageChanged();
    }

    public void ShowSaved(string path)
    {
        PathTxt.Value = path;
        ShowNote(SavedNote);
    }

    public void ShowFailure() => ShowNote(FailureNote);

    public void OnTabChosen(bool isMessage)
    {
        OpenTab(isMessage);
        Platform.Interface.Focus.Select(isMessage ? MessageField.Object : FaqPage.Object);
    }

    public void OnMessageChanged()
    {
        // Escape leaves the field, and must not take a long message with it.
        MessageField.RestoredValue = MessageField.Value;
        SaveButton.Interactable = !string.IsNullOrWhiteSpace(MessageField.Value);
        ShowNote(HintNote);
    }

    public void OnSaveButtonClick()
    {
        // The field submits too, whatever it holds.
        if (SaveButton.Interactable)
        {
            MessageConfirmed?.Invoke($"{Subject}\n{MessageField.Value.Trim()}");
        }
    }

    private void ShowNote(SceneObject note)
    {
        HintNote.SetActive(note == HintNote);
        SavedNote.SetActive(note == SavedNote);
        FailureNote.SetActive(note == FailureNote);
    }
}
