using Fennow.Game.Core.Events;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// The gate between the HUD and the local player's controller. The HUD, or whoever plays in place of a person, calls what
/// the player has pressed. That gets through while the controller waits for an action. While the player's own action plays
/// out, the last press is kept until that is over, with the taps on the board that aim what it chooses, and with End turn
/// behind them; out of turn, and in a turn's last seconds, none counts.
/// </summary>
public sealed class HudEventListener : IDisposable
{
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private KeptPress[] kept = [];

    /// <summary>Whether one of the presses that are being carried out has chosen something.</summary>
    private bool hasChosen;

    public HudEventListener() => clockModule.TimerEnding.AddListener(CloseTurn);

    public event Action<bool>? ActivateAbility;

    public event Action<int, bool>? SummonMinion;

    public event Action<PlayerId>? HeroSelected;

    public event Action? EndTurn;

    public event Action<SpellId>? SpellCardActivate;

    public event Action? SpellCardDeactivate;

    public event Action? Forfeit;

    /// <summary>Another press is kept now, or none.</summary>
    public UEventHandler KeptPressChanged { get; } = new();

    /// <summary>A press comes in. What was about to happen by itself has to happen before it.</summary>
    internal event Action? Pressing;

    /// <summary>Whether a press counts at once.</summary>
    public bool IsEnabled { get; private set; }

    /// <summary>Whether the press that is being carried out had to wait.</summary>
    public bool IsPressLate { get; private set; }

    /// <summary>Whether a press counts at all: from the beginning of the player's turn until they end it, or time runs out.</summary>
    public bool IsTurnOpen { get; private set; }

    /// <summary>The HUD puts itself here.</summary>
    public IHudFeedback? View { get; set; }

    public void SelectCard(SpellId spellId) => Press(() => SpellCardActivate?.Invoke(spellId), isChoice: true);

    public void DeselectCard() => Press(() => SpellCardDeactivate?.Invoke());

    /// <param name="index">Of the hireling's slot.</param>
    public void SelectMinion(int index, bool isSelected = true) => Press(() => SummonMinion?.Invoke(index, isSelected), isChoice: true);

    public void SelectAbility(bool isSelected = true) => Press(() => ActivateAbility?.Invoke(isSelected), isChoice: true);

    /// <summary>A tap on that player's portrait.</summary>
    public void SelectHero(PlayerId playerId) => Press(() => HeroSelected?.Invoke(playerId), isChoice: true);

    public void PressEndTurn() => PressLast(() => EndTurn?.Invoke());

    public void ConfirmForfeit() => Press(() => Forfeit?.Invoke());

    /// <summary>Carries a press out, now or when the player's own action is over. It may call the ones above.</summary>
    /// <param name="source">Where it came from, for <see cref="IsKept"/>.</param>
    /// <param name="isChoice">Whether it may choose what a tap on the board then aims.</param>
    /// <returns>False when it does not count.</returns>
    public bool Press(Action press, object? source = null, bool isChoice = false) => Take(new KeptPress(press, source, isChoice), behind: []);

    /// <summary>Does so behind what was tapped on the board, instead of taking that back.</summary>
    public bool PressLast(Action press, object? source = null) =>
        Take(new KeptPress(press, source, IsChoice: false), behind: kept[..(Array.FindLastIndex(kept, static press => press.IsTap) + 1)]);

    /// <summary>Whether the last press that is kept, apart from taps on the board, came from there.</summary>
    public bool IsKept(object source) => Array.FindLast(kept, static press => press.Source is not null)?.Source == source;

    public void Dispose()
    {
        CloseTurn();
        View = null;
        clockModule.TimerEnding.RemoveListener(CloseTurn);
    }

    internal void OpenTurn() => IsTurnOpen = true;

    internal void CloseTurn()
    {
        IsTurnOpen = IsEnabled = false;
        Keep([]);
    }

    /// <returns>Whether any press was kept; none is now.</returns>
    internal bool TakeBack()
    {
        var hasKept = kept.Length > 0;
        Keep([]);
        return hasKept;
    }

    internal void Enable() => IsEnabled = IsTurnOpen;

    internal void Disable() => IsEnabled = false;

    /// <summary>A tap on the board. It goes with the choice that is kept, if there is one.</summary>
    internal void Tap(Action tap, bool isChoice)
    {
        var press = new KeptPress(tap, Source: null, isChoice, IsTap: true);
        if (kept is [{ IsChoice: true }, ..] && kept.Skip(1).All(static later => later.IsTap))
        {
            Keep([.. kept, press]);
        }
        else
        {
            Take(press, behind: []);
        }
    }

    /// <summary>Something is being aimed now, or a unit is in hand, because of a press. After a refused one its taps mean nothing.</summary>
    internal void ReportChoice() => hasChosen = true;

    /// <summary>One press after the other, until one of them has begun an action.</summary>
    internal void CarryOutKeptPresses()
    {
        (IsPressLate, hasChosen) = (true, false);
        while (IsEnabled && kept is [var next, .. var later])
        {
            Keep(later);
            next.Press();
            if (!hasChosen || !IsEnabled)
            {
                // It was refused, or is on its way already: nothing is left to aim.
                Keep([.. kept.SkipWhile(static press => press.IsTap)]);
            }

            if (kept.Length > 0 && !kept[0].IsTap)
            {
                Pressing?.Invoke();
            }
        }

        IsPressLate = false;
    }

    private bool Take(KeptPress press, KeptPress[] behind)
    {
        Pressing?.Invoke();
        if (IsEnabled)
        {
            press.Press();
            return true;
        }

        if (IsTurnOpen)
        {
            Keep([.. behind, press]);
        }

        return IsTurnOpen;
    }

    private void Keep(KeptPress[] presses)
    {
        if (!kept.SequenceEqual(presses))
        {
            kept = presses;
            KeptPressChanged.Invoke();
        }
    }

    /// <param name="IsTap">Whether it is a tap on the board.</param>
    private sealed record KeptPress(Action Press, object? Source, bool IsChoice, bool IsTap = false);
}
