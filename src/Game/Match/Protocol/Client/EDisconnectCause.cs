namespace Fennow.Game.Match.Protocol.Client;

/// <summary>Why a connection did not come about, or ended unasked.</summary>
public enum EDisconnectCause
{
    SecurityExceptionOnConnect = 1022,

    /// <summary>The service cannot be reached.</summary>
    ExceptionOnConnect = 1023,

    /// <summary>The service sent what cannot be read.</summary>
    Exception = 1026,
    InternalReceiveException = 1039,

    /// <summary>The connection broke or fell silent: the only cause after which a rejoin can succeed.</summary>
    ClientTimeout = 1040,
    ServerTimeout = 1041,
    ServerUserLimit = 1042,

    /// <summary>The service closed the connection, or refused a rejoin.</summary>
    DisconnectedByServerLogic = 1043,
    AuthenticationTicketExpired = 32753,
    InvalidRegion = 32756,
    MaxConcurrentUsersReached = 32757,

    /// <summary>The service does not know the access token.</summary>
    InvalidAuthentication = 32767,
}
