using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Tells one run of an offer from the next: who has had a run waits for a new token.</summary>
public sealed class OfferTokenProvider : AssetContent, IWorldHooker
{
    /// <summary>Under which older versions kept each token.</summary>
    private const string LegacyPrefix = "offer_token_";

    private const int Length = 8;

    public List<TokenValue> tokens = [];

    [Saved("tokens")] private readonly Dictionary<string, string> _savedTokens = [];

    /// <summary>Null if there is none with that key.</summary>
    public TokenValue? Get(string key) => tokens.Find(token => token.key == key);

    /// <summary>Makes new tokens, so that all offers may run again.</summary>
    public void Generate()
    {
        foreach (TokenValue token in tokens) Set(token, Utils.NewGuid(Length));
    }

    void IWorldHooker.OnBeforeJoinEvent() => Generate();

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        foreach (TokenValue token in tokens)
        {
            string known = _savedTokens.GetValueOrDefault(token.key) ?? Preferences.GetText(LegacyPrefix + token.key);
            Set(token, known.Length > 0 ? known : Utils.NewGuid(Length));
        }
    }

    private void Set(TokenValue token, string value) => _savedTokens[token.key] = token.NonConstantValue = value;

    public sealed class TokenValue
    {
        public const string ConstantToken = "non_repetitive_token";

        public string key = "";

        /// <summary>The token never changes, so that its offers run only once.</summary>
        public bool constant;

        public string Value => constant ? ConstantToken : NonConstantValue;

        internal string NonConstantValue { get; set; } = "";
    }
}

public sealed class OfferTokenSelector
{
    [Needed] public OfferTokenProvider provider = null!;
    public string key = "";

    public OfferTokenProvider.TokenValue Token => provider.Get(key)!;
}
