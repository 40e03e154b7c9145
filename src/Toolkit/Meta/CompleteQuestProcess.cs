using System.Collections;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Toolkit.Meta;

/// <summary>As <see cref="ClaimQuestProcess"/>, for callers without a screen: a failure is only logged.</summary>
public sealed class CompleteQuestProcess : BackendProcess<ClaimDailyQuestResponse>
{
    public CompleteQuestProcess(int questId) => Start(WebServiceURL.ClaimQuestFormat.Fill(questId));

    protected override IEnumerator FollowUp()
    {
        yield return GameEngine.Module<IQuestModule>().GetActiveQuest();
    }
}
