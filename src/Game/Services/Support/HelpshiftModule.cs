/*
 * Opens the support prompt with a choice of questions and a desk for messages. The public methods
 * differ only in the entries they pass to Show and in whether the form starts with the message.
 * Show builds a new SupportDesk on each call from the account of that moment, while the receiver
 * is created once, at initialization, and shared by the desks.
 */
using System.Collections;
using System.Globalization;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Services.Support;

/// <summary>Ties the help form to whoever is logged in when it opens.</summary>
public sealed class HelpshiftModule : BaseModule, IHelpshiftModule
{
    private HelpshiftReceiver? receiver;

    public override string Id => nameof(IHelpshiftModule);

    public override long InitTimeout => -1;

    public void ShowConversation() => Show(Faq.Entries, startsWithMessage: true);

    public void ShowFAQs() => Show(Faq.Entries);

    /// <summary>
    /// Find falls back to the whole list: "rewards" gives three entries, an unknown section all
    /// ten.
    /// </summary>
    public void ShowFAQSection(string section) => Show(Faq.Find(entry => entry.Section == section));

    public void ShowSingleFAQ(string faq) => Show(Faq.Find(entry => entry.Id == faq));

    /// <summary>It begins with the answers: they help at once, and a message reaches nobody by itself.</summary>
    public void ShowDynamicForm() => ShowFAQs();

    protected override IEnumerator Initialize_Internal()
    {
        // Keeps the existing component if initialization runs again.
        receiver ??= GameEngine.AddComponent<HelpshiftReceiver>();
        yield break;
    }

    private void Show(IReadOnlyList<FaqEntry> entries, bool startsWithMessage = false)
    {
        var account = GameEngine.Module<IAccountModule>();
        // Needs the receiver, so initialization must have run. The id is formatted independently
        // of the culture, as it ends up in the message file.
        var desk = new SupportDesk(GameEngine.Platform, receiver!, account.UserId.ToString(CultureInfo.InvariantCulture), account.UserName);
        GameEngine.Module<IUIModule>().ShowView(EScreen.SupportPrompt, EViewLayer.Prompt, new SupportPromptControllerInfo(desk, entries, startsWithMessage));
    }
}
