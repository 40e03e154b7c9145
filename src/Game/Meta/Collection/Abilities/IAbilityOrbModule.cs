using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Collection.Abilities;

/// <summary>The player's orbs, for which heroes learn abilities.</summary>
public interface IAbilityOrbModule : IBaseModule
{
    int AbilityOrbs { get; }

    /// <param name="replaceValue">Whether the value is the new balance; otherwise it is added.</param>
    void UpdateAbilityOrb(int newValue, bool replaceValue);

    FrameTask GetAbilityOrbs();
}
