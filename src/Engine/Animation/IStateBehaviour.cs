namespace Fennow.Engine.Animation;

/// <summary>A component beside an <see cref="Animator"/> that is told of the states of all its layers.</summary>
public interface IStateBehaviour
{
    void OnStateEnter(AnimationLayer layer);

    void OnStateUpdate(AnimationLayer layer);

    void OnStateExit(AnimationLayer layer);
}
