using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Requests;

/// <summary>The player's cards to choose one from, and the button that asks for it.</summary>
public sealed class ClanCardRequestPromptView : ScreenView
{
    public event Action? SendClicked;

    public required Text HintText { get; set; }

    public required ClanCountdown EpicCountdown { get; set; }

    public required SceneObject SpellsContent { get; set; }

    public required SceneObject HirelingsContent { get; set; }

    public required Template CardTemplate { get; set; }

    public required Button SendButton { get; set; }

    public required ClanCountdown CooldownView { get; set; }

    /// <summary>By a countdown and not by a weekday, which is another one in other time zones.</summary>
    public void ShowHint(bool isEpicDay, DateTimeOffset epicStart)
    {
        HintText.Term = isEpicDay ? "Screens/ClanCardRequestPrompt/hintEpicDay" : "Screens/ClanCardRequestPrompt/hint";
        EpicCountdown.Until(epicStart);
    }

    public ClanCardRequestItem AddCard(CardVisualData card, bool isHireling)
    {
        var item = CardTemplate.Instantiate<ClanCardRequestItem>(Platform, isHireling ? HirelingsContent : SpellsContent);
        item.Card.Show(card);
        return item;
    }

    public void OnSendClick() => SendClicked?.Invoke();
}
