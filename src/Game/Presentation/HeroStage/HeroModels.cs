/*
 * Builds a hero's model from its template, gives its figure, if it has one, the close-up stance
 * and an animation component, and places it under a parent with the look of the skin. The caller
 * keeps the returned object and has to destroy it.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Core.Objects;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Presentation.Materials;
using Fennow.Game.Presentation.Pieces;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Heroes who stand close before a camera of their own.</summary>
internal static class HeroModels
{
    /// <param name="facing">Degrees; at 180 it looks straight at the viewer.</param>
    public static SceneObject Place(Template template, SkinDatabaseEntry skin, SceneObject parent, int layer, float facing)
    {
        var model = template.Build(parent.Platform);
        model.SetLayer(layer);
        if (model.GetInChildren<Figure>(includeInactive: true) is { } figure)
        {
            figure.Stance = Stance.CloseUp;
            figure.Object.Add<EntityAnimation>();
        }

        model.SetParent(parent, keepsWorldPlacement: false);
        model.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(facing));
        // A skin of any cycle but Day gets the night look; a model without a MaterialSwapper keeps
        // the materials it has.
        model.Get<MaterialSwapper>()?.Swap(skin.ClockCycle == EClockCycle.Day ? MaterialType.MENU_DAY : MaterialType.MENU_NIGHT);
        return model;
    }
}
