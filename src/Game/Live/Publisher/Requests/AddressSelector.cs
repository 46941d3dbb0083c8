using Engine;
using Selvane.Sdk.Exceptions;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

public static class AddressSelector
{
    /// <summary>In seconds, for each address.</summary>
    private const float TimeLimit = 2;

    /// <returns>The first address that answers; empty if none does.</returns>
    public static async Task<string> SelectAddress(AddressType type)
    {
        foreach (string address in NetworkEndpoints.Instance.Of(type))
        {
            using WebRequest request = WebRequest.Get(address);
            request.TimeLimit = TimeLimit;
            try
            {
                await request;
                return address;
            }
            catch (Exception exception) when (exception is TimeoutException or WebRequestException or WebRequestNotAuthorizedException)
            {
                // The log has it already; the next one may answer.
            }
        }
        return "";
    }
}
