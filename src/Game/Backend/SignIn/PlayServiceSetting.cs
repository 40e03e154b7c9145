using System.Collections;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>The provider at which the game signs in by itself at each start, so a silent one must not hold it up for good.</summary>
public sealed class PlayServiceSetting : SocialSetting
{
    private const double LoginTimeout = 60;

    public override AccountType AccountType => AccountType.GOOGLE;

    protected override IEnumerator LoginRoutine() => Ask(done => Client.SignIn([], done), LoginTimeout);
}
