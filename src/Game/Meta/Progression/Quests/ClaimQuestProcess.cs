using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>Closes a quest that is done, and ends once the quests have been fetched anew. It credits nothing.</summary>
public sealed class ClaimQuestProcess : BackendProcess<ClaimDailyQuestResponse>
{
    public ClaimQuestProcess(ActiveQuestDto activeQuest) =>
        Start(WebServiceURL.ClaimQuestFormat.Fill(activeQuest.questId), needsInternet: true);

    protected override bool IsComplete(ClaimDailyQuestResponse answer) => answer.inventory is not null;

    protected override IEnumerator FollowUp()
    {
        var quests = GameEngine.Module<IQuestModule>();
        return BackendModule.Insist(quests, quests.GetActiveQuest, EServerError.GetActiveQuestError);
    }
}
