namespace Fennow.Engine.Objects;

/// <summary>Is called once a frame.</summary>
public interface IUpdated
{
    void Update();
}

/// <summary>Is called once a frame after all updates and tasks: for what plays by itself.</summary>
public interface IAnimated
{
    void Animate();
}

/// <summary>Is called once a frame when everything has moved: for what follows others.</summary>
public interface ILateUpdated
{
    void LateUpdate();
}

/// <summary>Is told what happens to the window; also while its object is inactive, once it has been created.</summary>
public interface IApplicationListener
{
    void OnApplicationFocus(bool hasFocus)
    {
    }

    void OnApplicationPause(bool isPaused)
    {
    }

    /// <summary>The machine has slept.</summary>
    void OnApplicationWake()
    {
    }

    void OnApplicationQuit()
    {
    }
}
