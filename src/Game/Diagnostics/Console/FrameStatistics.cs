/*
 * Counts frames in Update and, a little over once a second of real time, turns the count into the
 * figure shown as FPS. The counting goes on whatever IsShown says, and only the writing of the
 * text depends on it. OnSceneLoaded moves the point from which TSLL is measured.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>Counts frames, and tells them with the times since the scene was loaded and since the start, and the screen's size.</summary>
public sealed class FrameStatistics : Component, IUpdated
{
    private double sceneLoadedAt;
    private double secondBegan;
    private int fps;
    private int lastFPS;

    public required Text Figures { get; set; }

    public bool IsShown
    {
        get => Figures.Object.IsActiveSelf;
        set => Figures.Object.SetActive(value);
    }

    public void Update()
    {
        var (clock, screen) = (Platform.Clock, Platform.Screen);
        fps++;
        // The count is not divided by the time it took: 61 frames in 1.01 seconds show as 61. The
        // right side is read before anything is assigned, so lastFPS gets the count before fps
        // returns to 0.
        if (clock.RealTime - secondBegan > 1)
        {
            (lastFPS, fps, secondBegan) = (fps, 0, clock.RealTime);
        }

        if (IsShown)
        {
            var display = Platform.Device.DescribeGraphics();
            Figures.Value = $"""
                FPS: {lastFPS} / {display.RefreshRate}
                TSLL: {clock.GameTime - sceneLoadedAt:0.00}
                TSS: {clock.RealTime:0.00}
                Res: {display.Width} / {display.Height} --- Size: {screen.Width} / {screen.Height}
                """;
        }
    }

    protected override void OnCreated() =>
        Subscribe<Action<Scene>>(OnSceneLoaded, h => Platform.Scenes.Loaded += h, h => Platform.Scenes.Loaded -= h);

    private void OnSceneLoaded(Scene scene)
    {
        // A scene loaded beside the active one does not restart the time.
        if (scene == Platform.Scenes.Active)
        {
            sceneLoadedAt = Platform.Clock.GameTime;
        }
    }
}
