/*
 * Averages the real frame time and writes it anew after each frame's updates, as milliseconds and
 * as frames per second.
 */
using System.Text;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Diagnostics.Overlays;

/// <summary>Writes the smoothed time of a frame into the text beside it.</summary>
public sealed class FpsCounter : Component, ILateUpdated
{
    private const string FpsFormat = "{0:0.0} ms ({1:0.} fps)";
    private const double Smoothing = 0.1;

    private readonly StringBuilder stringBuilder = new();
    private double deltaTime;

    public void LateUpdate()
    {
        // Goes a tenth of the way to the newest frame: 0.020 and then 0.030 give 0.021, shown as
        // 21.0 ms.
        deltaTime += (Platform.Clock.RealFrameTime - deltaTime) * Smoothing;
        Get<Text>()?.Value = stringBuilder.Clear().AppendFormat(FpsFormat, deltaTime * 1000, 1 / deltaTime).ToString();
    }
}
