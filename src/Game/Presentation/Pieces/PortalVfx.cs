using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Presentation.Effects.Motion;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Plays a portal's effect, and tells when it lets a hero in or takes one away.</summary>
public sealed class PortalVfx : Component
{
    public event Action? Spawned;

    public event Action? Despawned;

    public event Action? Complete;

    /// <summary>The last one played, with which it begins whenever it is shown.</summary>
    public string Trigger { get; set; } = "spawn";

    private FxEvent? Events => Object.GetInChildren<FxEvent>(includeInactive: true);

    public void PlaySpawn() => Play("spawn");

    public void PlayUnSpawn() => Play("unspawn");

    protected override void OnEnabled()
    {
        Play(Trigger);
        Events?.StringEvent += OnStringEvent;
    }

    protected override void OnDisabled() => Events?.StringEvent -= OnStringEvent;

    private void Play(string trigger) => Get<Animator>()?.SetTrigger(Trigger = trigger);

    private void OnStringEvent(string text) => (text switch { "spawn" => Spawned, "despawn" => Despawned, "done" => Complete, _ => null })?.Invoke();
}
