namespace Services;

/// <summary>In this country, no law wants to know more than the game asks anyway.</summary>
internal sealed class LocalConsents(Moods moods) : IConsentService
{
    public Task<bool> Initialize() => moods.Answer("consents", static () => false);

    public Task<bool> ShowFirstLayer() => Task.FromResult(false);
}
