using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

public static class AddressSelector
{
    /// <summary>In seconds, for each address.</summary>
    private const float TimeLimit = 2;

    /// <returns>The first address that answers; null if none does.</returns>
    public static async Task<string?> SelectAddress(IEnumerable<string> addresses)
    {
        foreach (string address in addresses)
        {
            using WebRequest request = WebRequest.Get(address);
            request.TimeLimit = TimeLimit;
            if (await request.IsAnswered()) return address;
        }
        return null;
    }
}
