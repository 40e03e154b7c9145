/*
 * Keeps a list of hiding locks and a list of greying locks for each part of the top bar, and
 * derives how the part shows from which of them is empty. GreyOut, Hide and Reveal go through
 * Change, which splits a combined value into its parts, edits their lists and raises a part's
 * event if its derived state has changed.
 */
using System.Collections;
using System.Collections.Immutable;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.TopBarLocks;

/// <inheritdoc cref="IPlayerInfoDisplayModule"/>
public sealed class PlayerInfoDisplayModule : BaseModule, IPlayerInfoDisplayModule
{
    /// <summary>
    /// Only values with a single bit are parts. Groups such as AllGold = 5 are left out, so Change
    /// reaches them through their members.
    /// </summary>
    private static readonly ImmutableArray<EPlayerInfoDisplay> elements = [.. Enum.GetValues<EPlayerInfoDisplay>().Where(static info => int.IsPow2((int)info))];

    /// <summary>
    /// Named groups have an entry too, so that asking for one does not throw, but Change never
    /// edits it. A combination without a name has no entry.
    /// </summary>
    private readonly Dictionary<EPlayerInfoDisplay, PlayerInfoData> data =
        Enum.GetValues<EPlayerInfoDisplay>().ToDictionary(static info => info, static _ => new PlayerInfoData());

    public override string Id => nameof(IPlayerInfoDisplayModule);

    public override long InitTimeout => -1;

    public void GreyOut(EPlayerInfoDisplay info, string lockId) => Change(info, element => element.GreyOutLocks.Add(lockId));

    public void Hide(EPlayerInfoDisplay info, string lockId) => Change(info, element => element.HideLocks.Add(lockId));

    public void Reveal(EPlayerInfoDisplay info, string lockId) => Change(info, element =>
    {
        element.HideLocks.Remove(lockId);
        element.GreyOutLocks.Remove(lockId);
    });

    public EPlayerInfoDisplayState GetDisplayState(EPlayerInfoDisplay info) => data[info].CurrentState;

    public UEventHandler<EPlayerInfoDisplayState> OnDisplayStateChangedEvent(EPlayerInfoDisplay info) => data[info].OnStateChange;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private void Change(EPlayerInfoDisplay info, Action<PlayerInfoData> changeLocks)
    {
        foreach (var element in elements.Where(element => info.HasFlag(element)).Select(element => data[element]))
        {
            // The state is compared, not the locks: greying out a part that is already hidden
            // leaves it Hidden and raises nothing.
            var before = element.CurrentState;
            changeLocks(element);
            if (element.CurrentState != before)
            {
                element.OnStateChange.Invoke(element.CurrentState);
            }
        }
    }

    private sealed class PlayerInfoData
    {
        public UEventHandler<EPlayerInfoDisplayState> OnStateChange { get; } = new();

        /// <summary>
        /// A list and not a set, so that one lockId can stand in it twice and needs two calls of
        /// Reveal.
        /// </summary>
        public List<string> HideLocks { get; } = [];

        public List<string> GreyOutLocks { get; } = [];

        public EPlayerInfoDisplayState CurrentState =>
            HideLocks.Count > 0 ? EPlayerInfoDisplayState.Hidden
            : GreyOutLocks.Count > 0 ? EPlayerInfoDisplayState.GreyedOut
            : EPlayerInfoDisplayState.Revealed;
    }
}
