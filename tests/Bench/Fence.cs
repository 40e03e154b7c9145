using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Bench;

/// <summary>Waits for the driver, which draws on threads of its own. Reading the frame itself would copy the whole of it.</summary>
internal sealed class Fence(GraphicsDevice device) : IDisposable
{
    private readonly RenderTarget2D target = new(device, 1, 1);
    private readonly SpriteBatch batch = new(device);
    private readonly uint[] pixel = new uint[1];

    public void Await(Texture2D frame)
    {
        device.SetRenderTarget(target);
        batch.Begin();
        batch.Draw(frame, target.Bounds, Color.White);
        batch.End();
        device.SetRenderTarget(null);
        target.GetData(pixel);
    }

    public void Dispose()
    {
        target.Dispose();
        batch.Dispose();
    }
}
