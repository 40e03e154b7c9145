/*
 * Colours the interior light, the ambient light and, with HaveFog, the fog from one shared
 * position in the day's cycle. Each frame Paint shows the position as it stands, and Update then
 * moves it towards the Progress set from outside, so a new target is first seen a frame later.
 * While one instance is registered, a further one destroys itself.
 */
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.World;
using Fennow.Game.Presentation.DayNight;

namespace Fennow.Toolkit.DayNight;

/// <summary>The light of an interior, which glides through its gradients as the <see cref="DayNightManager"/> says. A scene has one.</summary>
public sealed class IceMapLightCycle : Component, IUpdated
{
    private static readonly PerGame<IceMapLightCycle?> instance = new(() => null);
    private static readonly Gradient white = Gradient.Of(Color.White);

    private Animator? animator;
    private float progress;
    private float progressVel;

    public static IceMapLightCycle? Instance => instance.Value;

    /// <summary>Where it is to go: the day is the first half, the night the second.</summary>
    public float Progress { get; set; }

    /// <summary>
    /// Whole cycles fall away: 1.25 gives 0.25, so Progress can go on growing past 1.
    /// </summary>
    public float Realrogress => progress % 1;

    public required Light InteriorLight { get; set; }

    public Gradient GradDay { get; set; } = white;

    public Gradient GradNight { get; set; } = white;

    public Gradient GradAmbientDay { get; set; } = white;

    public Gradient GradAmbientNight { get; set; } = white;

    public bool HaveFog { get; set; }

    public Gradient GradFogDay { get; set; } = white;

    public Gradient GradFogNight { get; set; } = white;

    /// <summary>Roughly the seconds in which it gets there.</summary>
    public float ProgressDamp { get; set; } = 0.2f;

    public void Update()
    {
        Paint();

        // Back to the cycle's start at once; forwards it takes its time.
        var seconds = (float)Platform.Clock.FrameTime * (progress > Progress ? 1000 : 0.25f);
        // A critically damped spring, solved exactly for the frame. Backwards, a frame of 0.02
        // seconds counts as 20, and exp(-10 * 20) leaves nothing of the gap. ProgressDamp is a
        // divisor and must be above 0.
        var (stiffness, gap) = (2 / ProgressDamp, progress - Progress);
        var (pull, decay) = ((progressVel + (stiffness * gap)) * seconds, MathF.Exp(-stiffness * seconds));
        (progress, progressVel) = (Progress + ((gap + pull) * decay), (progressVel - (stiffness * pull)) * decay);
    }

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Platform.Log.Error("You tried to add more than one InteriorLightCycle to the scene.");
            Destroy();
            return;
        }

        (instance.Value, animator) = (this, Object.GetInChildren<Animator>());
    }

    protected override void OnDestroyed()
    {
        // A refused duplicate comes through here too, and must not clear what belongs to the
        // registered one.
        if (Instance == this)
        {
            (instance.Value, Platform.World.Ambient, Platform.World.Fog) = (null, null, null);
        }
    }

    private void Paint()
    {
        var (world, isDay) = (Platform.World, Realrogress <= 0.49f);
        // Stretches the current half to the gradient's full length: 0.25 is day at 0.5, and 0.75
        // is night at 0.5.
        var phase = (2 * Realrogress) - (isDay ? 0 : 1);
        InteriorLight.Color = (isDay ? GradDay : GradNight).Evaluate(phase);
        world.Ambient = (isDay ? GradAmbientDay : GradAmbientNight).Evaluate(phase);
        world.Fog = HaveFog ? (isDay ? GradFogDay : GradFogNight).Evaluate(phase) : world.Fog;
        // Needs the light's new colour, so it comes after that is set.
        world.SetHour(isDay, InteriorLight.Color);
        animator?.SetFloat("Blend", isDay ? phase : 1 - phase);
        if (DayNightManager.Instance is { } manager)
        {
            // Follows the manager's own state, not the gliding position.
            world.Globals.SetFloat(Scenery.DayNight, manager.CurrentIsDay ? 0 : 1);
        }
    }
}
