using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Saving;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.StartUp;

/// <summary>
/// Shows one popup of the start-up at a time. A button closes it and calls the handlers once; what takes a callback
/// puts it in the place of all handlers of <see cref="Confirm"/>.
/// </summary>
public sealed class PreInitPopupManager(Platform platform)
{
    private const string TextGroup = "General/Boot/";
    private const int MostFilesShown = 3;

    private PreInitPopup? instance;

    public event Action? Confirm;

    public event Action? Cancel;

    /// <summary>Whether the start-up stands still until a button is pressed.</summary>
    public bool IsAsking { get; private set; }

    internal Platform Platform => platform;

    public void ShowWaitingForConnection() => Create().Init(Text("waiting_on_connection_text"), NoText);

    public void ShowWaitingForConnectionFail(Action? callback = null)
    {
        Confirm = callback;
        Ask("waiting_on_connection_failed_text", NoText, "retry");
    }

    public void ShowServerConnectionFailed() => Ask("error_connect_server_title", Text("error_connect_server_text"), "retry");

    public void ShowServerUnencrypted() => Ask("error_unencrypted_title", Text("error_unencrypted_text"), "retry");

    /// <summary>The services inside the program cannot start. Its button ends the program.</summary>
    /// <param name="advice">The name of a text of the start-up.</param>
    /// <param name="detail">The file that it speaks of, or what is wrong.</param>
    public void ShowServicesFailed(string advice, string detail)
    {
        Confirm = platform.Application.Quit;
        Ask("error_init_title", texts => $"{texts[TextGroup + advice]}\n\n{detail}", "quit");
    }

    public void ShowUpdateRequiredPopup(Action callback)
    {
        Confirm = callback;
        Ask("error_must_update_text", NoText, "error_must_update_button");
    }

    /// <summary>For a game that no store has. Its button ends the program.</summary>
    public void ShowUpdateAtHostPopup()
    {
        Confirm = platform.Application.Quit;
        Ask("error_must_update_text", Text("error_must_update_ask_host"), "quit");
    }

    /// <param name="size">In MiB.</param>
    public void ShowAssetBundlePopup(Action? onConfirm, int size)
    {
        Confirm = onConfirm;
        Ask(
            "popup_assetbundle_title",
            texts => texts[TextGroup + "popup_assetbundle_desc01"].Replace("{size}", $"{size}mb") + "\n" + texts[TextGroup + "popup_assetbundle_desc02"],
            "popup_assetbundle_confirm");
    }

    public void ShowUpdateError() => Ask("error_download_title", Text("error_download_text"), "retry");

    /// <summary>The content beside the program is not all there, or not of its version.</summary>
    public void ShowIncompleteGame(IEnumerable<string> missingFiles)
    {
        var shown = string.Join('\n', missingFiles.Take(MostFilesShown));
        Ask("error_init_title", texts => $"{texts[TextGroup + "error_incomplete_text"]}\n\n{shown}", "retry");
    }

    public void ShowUpdateErrorNoInternet() =>
        Create().Init(Text("error_download_no_internet_title"), Text("error_download_no_internet_text"));

    /// <summary>What fails on a full disk tells it in many ways, if at all, so it is tried.</summary>
    public void ShowInitFail()
    {
        var folder = platform.Device.PersistentFolder;
        Ask("error_init_title", folder.Length == 0 || SaveFile.HasRoomIn(folder) ? Text("error_init_text") : texts => $"{texts[TextGroup + "error_disk_text"]}\n\n{folder}", "retry");
    }

    /// <summary>Yield it after showing a popup, to go on when the player has pressed its button.</summary>
    public IEnumerator UntilConfirmed()
    {
        var isConfirmed = false;
        Confirm += () => isConfirmed = true;
        while (!isConfirmed)
        {
            yield return null;
        }
    }

    /// <summary>Closes the popup and forgets all handlers without calling any.</summary>
    public void Clear()
    {
        instance?.Close();
        instance = null;
        IsAsking = false;
        Confirm = null;
        Cancel = null;
    }

    private void Ask(string title, Wording message, string button)
    {
        var popup = Create();
        popup.Init(Text(title), message, Text(button));
        popup.ConfirmClick += () => Answer(Confirm);
        popup.CancelClick += () => Answer(Cancel);
        IsAsking = true;
    }

    private void Answer(Action? handlers)
    {
        // Cleared first: a handler may open the next popup, which has to keep its own.
        Clear();
        handlers?.Invoke();
    }

    private PreInitPopup Create() => instance = platform.Assets.Get<Template>(PreInitPopup.PopupResource).Instantiate<PreInitPopup>(platform);

    private static string NoText(Texts texts) => "";

    private static Wording Text(string name) => texts => texts[TextGroup + name];
}
