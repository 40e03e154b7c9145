/*
 * Turns a request for a notice into a prompt-layer view with its own controller info, unless a
 * match is running. It keeps no queue and no state.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Notices;

/// <inheritdoc cref="IMenuNotificationModule"/>
public sealed class MenuNotificationModule : BaseModule, IMenuNotificationModule
{
    public override string Id => nameof(IMenuNotificationModule);

    public override long InitTimeout => -1;

    public void ShowClanNotification(EClanNotificationState state, TextureId icon, string username, string message)
    {
        // The notice is dropped here, not postponed: nothing shows it once the match is over.
        if (!GamePlayEngine.IsInGame)
        {
            GameEngine.Module<IUIModule>().ShowView(
                EScreen.ClanNotificationPrompt, EViewLayer.Prompt, new ClanNotificationPromptControllerInfo(state, icon, username, message));
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
