/*
 * Passes the typed name on when the player sends it, and tells how long a name may be.
 */
using System.Collections;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>A field for another player's name.</summary>
public sealed class ClanAddFriendUsernamePromptView : ScreenView
{
    public event Action<string>? ConfirmUserName;

    public required InputField NameInput { get; set; }

    public required Text MaxCharacterText { get; set; }

    public void OnSend() => ConfirmUserName?.Invoke(NameInput.Value);

    protected override IEnumerator Initialize_Internal()
    {
        // Takes the number from the field's own limit, so that text and field agree. The base's
        // steps are handed back to run afterwards.
        MaxCharacterText.SetTerm("Screens/ClanAddFriendUsernamePrompt/txtInfo", ("number", NameInput.Limit));
        return base.Initialize_Internal();
    }
}
