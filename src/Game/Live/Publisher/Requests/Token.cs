using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Selvane.Sdk;

/// <summary>Proves to the publisher that a request comes from the game, without telling the secret.</summary>
/// <param name="useDate">If true, the token is valid for one day only.</param>
public sealed class Token(string? secret, bool useDate)
{
    private readonly string _text = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(
        useDate ? string.Create(CultureInfo.InvariantCulture, $"{secret}{WallClock.UtcNow:yyyy-MM-dd}") : secret ?? "")));

    public override string ToString() => _text;
}
