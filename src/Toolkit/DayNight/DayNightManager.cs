using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.DayNight;

/// <summary>Something that looks different by day and by night.</summary>
public interface IDayNightChange
{
    void SwitchToNight();

    void SwitchToDay();
}

/// <summary>Holds the shown time still; see <see cref="DayNightManager.ForceDaytime"/>.</summary>
public sealed class DaytimeLock : Component;

/// <summary>
/// Keeps the time of day for a scene without a match, in which the space bar moves it on. The real time always runs; the
/// current one, which is shown, stands still while a lock is held.
/// </summary>
public sealed class DayNightManager : Component, IUpdated
{
    private const int DayPhaseLength = 8;

    private static readonly PerGame<DayNightManager?> instance = new(() => null);

    private readonly List<DaytimeLock> dayTimeLocks = [];
    private readonly List<IDayNightChange> dayNightChangeObjects = [];

    public event Action? OnProgressDone;

    public event Action? OnDaytimeChanged;

    /// <summary>Tells the steps, their multiplier and whether they use up time; before and after they are added.</summary>
    public event Action<int, int, bool>? OnChangeDaytime;

    public event Action? OnDayNightTransitionAnimDone;

    public event Action? OnDestroyManager;

    public static DayNightManager? Instance => instance.Value;

    public SceneObject? KillCamBackground { get; set; }

    public int TimeMultiplier { get; set; } = 1;

    public int RealProgress { get; private set; }

    public int CurrentProgress { get; private set; }

    public bool RealIsDay { get; private set; } = true;

    public bool CurrentIsDay { get; private set; } = true;

    public int TimeLockCount => dayTimeLocks.Count;

    public bool TimeLocked => TimeLockCount > 0;

    /// <summary>The day is its first half, the night its second.</summary>
    public float WholeDayNightPercent => ((CurrentIsDay ? 0 : 1) + ((float)CurrentProgress / DayPhaseLength)) / 2;

    public void AddTime(int time, bool consumeTime = true)
    {
        OnChangeDaytime?.Invoke(time, TimeMultiplier, consumeTime);
        OnProgressDone?.Invoke();
        var turns = SetRealProgress(RealProgress + (time * TimeMultiplier));
        OnChangeDaytime?.Invoke(time, TimeMultiplier, consumeTime);
        CurrentProgress = TimeLocked ? CurrentProgress : RealProgress;
        if (turns && !TimeLocked)
        {
            ShowPhase(RealIsDay);
        }
        else
        {
            OnProgressDone?.Invoke();
            AssingDayNightLightSystem();
        }
    }

    /// <summary>The shown step stays as it is.</summary>
    public void ForceTime(bool isDay, int time)
    {
        RealIsDay = isDay;
        if (!SetRealProgress(time))
        {
            OnProgressDone?.Invoke();
        }

        ShowPhase(RealIsDay);
    }

    /// <summary>Shows noon or midnight until the lock is given back.</summary>
    public void ForceDaytime(bool day, DaytimeLock dayTimeLock)
    {
        dayTimeLocks.Add(dayTimeLock);
        CurrentProgress = DayPhaseLength / 2;
        ShowPhase(day);
    }

    public void UnlockDaytime(DaytimeLock daytimeLock) => dayTimeLocks.Remove(daytimeLock);

    /// <summary>Unlocks; after the last lock the real phase is shown, though not yet its step.</summary>
    public void ResetDaytime(DaytimeLock daytimeLock)
    {
        UnlockDaytime(daytimeLock);
        if (!TimeLocked && CurrentIsDay != RealIsDay)
        {
            ShowPhase(RealIsDay);
        }
    }

    public void SwitchDayNight() => ShowPhase(CurrentIsDay);

    public void AssingDayNightLightSystem() => IceMapLightCycle.Instance?.Progress = WholeDayNightPercent;

    public void SwapAssets()
    {
        // From the end, so that one may unregister itself.
        for (var i = dayNightChangeObjects.Count - 1; i >= 0; i--)
        {
            if (CurrentIsDay)
            {
                dayNightChangeObjects[i].SwitchToDay();
            }
            else
            {
                dayNightChangeObjects[i].SwitchToNight();
            }
        }

        OnDaytimeChanged?.Invoke();
    }

    public void RegisterObject(IDayNightChange changing) => dayNightChangeObjects.Add(changing);

    public void UnregisterObject(IDayNightChange changing) => dayNightChangeObjects.Remove(changing);

    public void EndDaytimeSwitch() => OnProgressDone?.Invoke();

    public void OnDayNightSwitchGameEffectsDone()
    {
        OnProgressDone?.Invoke();
        OnDayNightTransitionAnimDone?.Invoke();
    }

    public void ShowKillCamBackground() => KillCamBackground?.SetActive(true);

    public void HideKillCamBackground() => KillCamBackground?.SetActive(false);

    public void Update()
    {
        if (Platform.Input.IsPressed(Key.Space))
        {
            AddTime(1);
        }
    }

    protected override void OnCreated() => instance.Value = this;

    protected override void OnDestroyed()
    {
        instance.Value = null;
        OnDestroyManager?.Invoke();
    }

    /// <returns>Whether the step lies outside its phase, and so in the other one.</returns>
    private bool SetRealProgress(int step)
    {
        var turns = step is < 0 or >= DayPhaseLength;
        (RealProgress, RealIsDay) = (((step % DayPhaseLength) + DayPhaseLength) % DayPhaseLength, RealIsDay != turns);
        return turns;
    }

    private void ShowPhase(bool isDay)
    {
        CurrentIsDay = isDay;
        AssingDayNightLightSystem();
        SwapAssets();
    }
}
