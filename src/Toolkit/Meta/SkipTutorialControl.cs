using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Backend;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial;

namespace Fennow.Toolkit.Meta;

/// <summary>What a developer has chosen to do with the tutorial at the start.</summary>
public enum SkipPreferences
{
    Null = 0,
    ForceIntro = 1,
    Skip = 2,
}

/// <summary>A developer's buttons for skipping or repeating the tutorial. It removes itself when created, so no player meets it.</summary>
public sealed class SkipTutorialControl : Component
{
    private const string SkipPreferenceKey = "SkipPreferenceKey";

    public static SkipPreferences SkipPreference
    {
        get => GameEngine.Platform.Preferences.GetText(SkipPreferenceKey) switch
        {
            nameof(SkipPreferences.Skip) => SkipPreferences.Skip,
            nameof(SkipPreferences.ForceIntro) => SkipPreferences.ForceIntro,
            _ => SkipPreferences.Null,
        };
        set => GameEngine.Platform.Preferences.Set(SkipPreferenceKey, $"{value}");
    }

    public ITutorialModule? TutorialModule => field ??= GameEngine.HasModule<INetworkModule>() ? GameEngine.FindModule<ITutorialModule>() : null;

    /// <returns>False while the game has no tutorial.</returns>
    public bool SetTutorialStep(ETutorialMainStep step)
    {
        if (TutorialModule is not { } tutorial)
        {
            return false;
        }

        tutorial.SkipToStep(step);
        Platform.Log.Info($"Set tutorial step: {step}\nRelaunch to go to step.");
        return true;
    }

    public void ClickedSkip() => GoTo(ETutorialMainStep.TutorialCompleted);

    public void ClickedForceIntro() => GoTo(ETutorialMainStep.Introduction);

    public void ClickResume()
    {
        Platform.Preferences.Remove(SkipPreferenceKey);
        Platform.Preferences.Save();
        DestroyMe();
    }

    public void ClickedClose() => DestroyMe();

    public void DestroyMe() => Object.Destroy();

    protected override void OnCreated() => DestroyMe();

    private void GoTo(ETutorialMainStep step)
    {
        if (SetTutorialStep(step))
        {
            DestroyMe();
        }
    }
}
