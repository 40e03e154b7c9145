namespace Fennow.Game.Meta.Progression;

/// <summary>The player's level and experience.</summary>
public interface IProgressionModule
{
    int CurrentLevel { get; }
}
