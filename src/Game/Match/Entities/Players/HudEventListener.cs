using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// The gate between the HUD and the local player's controller. The HUD, or whoever plays in place of a person, calls what
/// the player has pressed. That gets through only while the controller waits for an action, and not in a turn's last seconds.
/// </summary>
public sealed class HudEventListener : IDisposable
{
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private bool timerLock;

    public HudEventListener() => clockModule.TimerEnding += OnTimerEnding;

    public event Action<bool>? ActivateAbility;

    public event Action<int, bool>? SummonMinion;

    public event Action<PlayerId>? HeroSelected;

    public event Action? EndTurn;

    public event Action<SpellId>? SpellCardActivate;

    public event Action? SpellCardDeactivate;

    public event Action? Forfeit;

    /// <summary>Whether a press counts just now.</summary>
    public bool IsEnabled { get; private set; }

    /// <summary>The HUD puts itself here.</summary>
    public IHudFeedback? View { get; set; }

    private HudEventListener? IfEnabled => IsEnabled ? this : null;

    public void SelectCard(SpellId spellId) => IfEnabled?.SpellCardActivate?.Invoke(spellId);

    public void DeselectCard() => IfEnabled?.SpellCardDeactivate?.Invoke();

    /// <param name="index">Of the hireling's slot.</param>
    public void SelectMinion(int index, bool isSelected = true) => IfEnabled?.SummonMinion?.Invoke(index, isSelected);

    public void SelectAbility(bool isSelected = true) => IfEnabled?.ActivateAbility?.Invoke(isSelected);

    /// <summary>A tap on that player's portrait.</summary>
    public void SelectHero(PlayerId playerId) => IfEnabled?.HeroSelected?.Invoke(playerId);

    public void PressEndTurn() => IfEnabled?.EndTurn?.Invoke();

    public void ConfirmForfeit() => IfEnabled?.Forfeit?.Invoke();

    public void Dispose()
    {
        Disable();
        View = null;
        clockModule.TimerEnding -= OnTimerEnding;
    }

    internal void Enable() => IsEnabled = !timerLock;

    internal void Disable() => IsEnabled = false;

    internal void RemoveTimerLock() => timerLock = false;

    private void OnTimerEnding()
    {
        Disable();
        timerLock = true;
    }
}
