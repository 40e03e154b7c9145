namespace Fennow.Protocol.Backend.Balancing;

/// <summary>Whose levels a list of the progression's charts and rewards is about.</summary>
public static class LevelKinds
{
    public const string Card = "CARD";
    public const string User = "USER";
}
