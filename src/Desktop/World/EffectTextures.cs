using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>Applies effects that draw while textures are still being made.</summary>
internal static class EffectTextures
{
    /// <summary>Making a texture binds it behind the device's back, which then takes the one before for still bound.</summary>
    public static void ApplyAfresh(this Effect effect)
    {
        effect.GraphicsDevice.Textures[0] = null;
        effect.CurrentTechnique.Passes[0].Apply();
    }
}
