using System.Security.Cryptography;
using System.Text;

namespace KZRA.Core;

public static partial class StringUtils
{
    /// <summary>The SHA-256 digest of a text in 64 hexadecimal digits: the same on every run and device.</summary>
    public static string FastHash(string str) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(str)));

    /// <summary>Other than the hash code of a text, the same on every run and device.</summary>
    public static int StableHash(string text)
    {
        int even = 5381, odd = 5381;
        for (int i = 0; i < text.Length; i++)
        {
            ref int half = ref (i % 2 == 0 ? ref even : ref odd);
            half = unchecked(half * 33) ^ text[i];
        }
        return unchecked(even + odd * 1566083941);
    }
}
