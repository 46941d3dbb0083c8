/// <summary>Knows where the law wants players asked about their data, and asks them in its own words.</summary>
public interface IConsentService
{
    /// <summary>Whether it has to ask here.</summary>
    Task<bool> Initialize();

    /// <summary>Shows its questions until the player closes them.</summary>
    /// <returns>Whether they were answered.</returns>
    Task<bool> ShowFirstLayer();
}
