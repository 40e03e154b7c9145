using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Progression.TopBar;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>Gold, shards or orbs out of a chest. While it shows, the player's balance climbs by them.</summary>
public sealed class ChestOpeningPromptCurrencySlot : Component
{
    public required Text CountTxt { get; set; }

    public required PlayerInfoCurrencyAnimator Balance { get; set; }

    /// <summary>Without it there is no balance to see.</summary>
    public bool AnimateCounter { get; set; } = true;

    public float DelayBeforeCounterAnim { get; set; } = 1;

    public void SetData(int count, int userCurrencyCount)
    {
        CountTxt.Write($"x{count:n0}");
        Balance.Init(userCurrencyCount, count);
        Balance.Object.SetActive(AnimateCounter);
    }

    protected override void OnEnabled() => StartTask(Count());

    private IEnumerator Count()
    {
        yield return new WaitForSeconds(DelayBeforeCounterAnim);
        Balance.AnimateCounter();
    }
}
