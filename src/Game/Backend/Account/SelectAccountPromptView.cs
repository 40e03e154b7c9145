/*
 * Shows the two accounts of the prompt and passes clicks on. SelectAccountPromptController
 * subscribes to the click events, then fills the buttons through SetButtonsActive and SetData. The
 * view keeps no choice of its own, so a repeated click raises its event again and the controller
 * ignores it.
 */
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.Account;

/// <summary>Two buttons, each with a user's name and where that account comes from.</summary>
public sealed class SelectAccountPromptView : ScreenView
{
    public event Action? FirstAccountClicked;

    public event Action? SecondAccountClicked;

    public required AccountButton First { get; set; }

    public required AccountButton Second { get; set; }

    /// <summary>A type that is not listed shows no icon.</summary>
    public Dictionary<AccountType, string> AcountsIconData { get; set; } = [];

    public void SetButtonsActive(AccountType firstAccount, AccountType secondAccount)
    {
        ShowType(First, firstAccount);
        ShowType(Second, secondAccount);
    }

    public void SetData(string firstUsername, string secondUsername)
    {
        First.UsernameTxt.Value = firstUsername;
        Second.UsernameTxt.Value = secondUsername;
    }

    public void OnFirstButtonClick() => FirstAccountClicked?.Invoke();

    public void OnSecondButtonClick() => SecondAccountClicked?.Invoke();

    /// <summary>
    /// The text term ends in the enum member's name, so FACEBOOK needs a term ending in
    /// "originFACEBOOK"; renaming a member means renaming its term. A type without an icon gets an
    /// empty sprite, and the image is disabled.
    /// </summary>
    private void ShowType(AccountButton button, AccountType type)
    {
        button.OriginTxt.Term = "Screens/SelectAccountPrompt/origin" + type;
        button.Item.Sprite = AcountsIconData.GetValueOrDefault(type, "");
        button.Item.IsEnabled = button.Item.Sprite.Length > 0;
    }

    /// <summary>What stands on one of the buttons.</summary>
    [WidgetGroup]
    public sealed class AccountButton
    {
        public required Image Item { get; set; }

        public required Text UsernameTxt { get; set; }

        public required Text OriginTxt { get; set; }
    }
}
