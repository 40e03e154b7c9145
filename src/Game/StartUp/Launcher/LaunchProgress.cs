using System.Collections.Immutable;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Updates;

namespace Fennow.Game.StartUp.Launcher;

/// <summary>The bar and the line of text below the title screen. The content fills the bar to 60 %, the modules the rest.</summary>
public sealed class LaunchProgress : Component, IUpdated
{
    private const string GettingAssets = "General/Boot/getting_asset";
    private const float UpdateBegins = 0.1f;
    private const float EngineBegins = 0.6f;

    /// <summary>So fast that the bar agrees with the text also at a start that takes a fraction of a second.</summary>
    private const float FillPerSecond = 10;

    private static readonly ImmutableArray<string> rateUnits = ["", "K", "M", "G", "T", "P", "E"];

    private float currentProgress;

    public required Bar ProgressBar { get; set; }

    public required Text ProgressText { get; set; }

    public void BeginUpdate()
    {
        currentProgress = UpdateBegins;
        ProgressText.Value = Format(Platform.Texts, GettingAssets, progress: 0);
    }

    public void OnUpdated(IUpdateProcess update)
    {
        currentProgress = float.Lerp(UpdateBegins, EngineBegins, (float)update.Percent);
        ProgressText.Value = update.EUpdateStep switch
        {
            EUpdateStep.Complete => Platform.Texts["General/Boot/completing_update"],
            EUpdateStep.ValidatingFiles => Format(Platform.Texts, "General/Boot/validating_asset", update.Percent),
            _ => Format(Platform.Texts, GettingAssets, update.Percent, update.BytesPerSeconds),
        };
    }

    public void OnSectionCompleted(float progress, string message)
    {
        currentProgress = float.Lerp(EngineBegins, 1, progress);
        ProgressText.Value = Format(Platform.Texts, message, progress);
    }

    public void Update()
    {
        // A retry sets the aim back, but never the bar.
        if (ProgressBar.Value < currentProgress)
        {
            ProgressBar.Value = Math.Min(currentProgress, ProgressBar.Value + (FillPerSecond * (float)Platform.Clock.FrameTime));
        }
    }

    /// <param name="message">A term, or a text.</param>
    internal static string Format(Texts texts, string message, double progress, ulong bytesPerSecond = 0) =>
        $"{string.Format(texts.Numbers, texts[message], (progress * 100).ToString("F2", texts.Numbers))} {(bytesPerSecond == 0 ? "" : Rate(bytesPerSecond, texts))}";

    private static string Rate(decimal bytes, Texts texts)
    {
        var unit = 0;
        for (; bytes > 1024; unit++)
        {
            bytes /= 1024;
        }

        return string.Create(texts.Numbers, $"{Math.Round(bytes, 2, MidpointRounding.AwayFromZero)} {rateUnits[unit]}b/s");
    }
}
