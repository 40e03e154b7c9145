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
    private readonly Queue<ClanNotificationPromptControllerInfo> waiting = [];

    public override string Id => nameof(IMenuNotificationModule);

    public override long InitTimeout => -1;

    public void ShowClanNotification(EClanNotificationState state, TextureId icon, string username, string message)
    {
        var notice = new ClanNotificationPromptControllerInfo(state, icon, username, message);
        if (GamePlayEngine.IsInGame)
        {
            waiting.Enqueue(notice);
        }
        else
        {
            Show(notice);
        }
    }

    public bool ShowWaitingNotification()
    {
        if (!waiting.TryDequeue(out var notice))
        {
            return false;
        }

        Show(notice);
        return true;
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private static void Show(ClanNotificationPromptControllerInfo notice) =>
        GameEngine.Module<IUIModule>().ShowView(EScreen.ClanNotificationPrompt, EViewLayer.Prompt, notice);
}
