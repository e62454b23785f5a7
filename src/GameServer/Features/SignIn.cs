/*
 * Turns the token of an outside account into an Identity, or throws the error that belongs to that
 * provider. Both public methods go through Read, which refuses every token unless acceptStandIns
 * is set.
 */
using System.Text.RegularExpressions;

namespace Willowmend.GameServer;

/// <summary>What an outside account tells about its owner.</summary>
readonly record struct Identity(string Kind, string Subject, string Name = "", string Email = "")
{
    public const string Device = "device", Facebook = "facebook", Apple = "apple";
}

/// <summary>Checks the tokens of outside accounts. Only stand-in tokens are known: "test:ID", "test:ID:NAME" or "test:ID:NAME:EMAIL".</summary>
sealed partial class SignIn(bool acceptStandIns)
{
    public Identity Facebook(string token) =>
        Read(Identity.Facebook, token) ?? throw new ApiError(ErrorCode.FacebookAuthExpireError, "the Facebook token is not valid");

    /// <summary>
    /// An empty authorization code fails before the token is looked at.
    /// </summary>
    public Identity Apple(string identityToken, string authorizationCode) =>
        (authorizationCode == "" ? null : Read(Identity.Apple, identityToken))
        ?? throw new ApiError(ErrorCode.AppleIdAuthExpireError, "the Apple token is not valid");

    Identity? Read(string kind, string token) => acceptStandIns && StandIn().Match(token) is { Success: true } match
        ? new Identity(kind, match.Groups[1].Value, match.Groups[2].Value, match.Groups[3].Value)
        : null;

    /// <summary>
    /// "test:ann:Ann Lee" gives the subject "ann", the name "Ann Lee" and an empty email. The \z
    /// also refuses a trailing line break, which $ would let pass.
    /// </summary>
    [GeneratedRegex(@"^test:([\w.-]{1,64})(?::([^:]{0,64}))?(?::([^:]{0,128}))?\z")]
    private static partial Regex StandIn();
}
