public sealed class GameplayChangeProviderRequest(AuthProvider targetProvider) : GameplayTransitionRequest
{
    public AuthProvider TargetProvider => targetProvider;

    internal override string Description => "changing provider";
}
