using System.Security.Cryptography;
using System.Text;

namespace KZRA.Core;

public static partial class StringUtils
{
    /// <summary>The SHA-256 digest of a text in 64 hexadecimal digits: the same on every run and device.</summary>
    public static string FastHash(string str) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(str)));
}
