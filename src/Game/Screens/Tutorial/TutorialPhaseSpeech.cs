using Varrow;

/// <summary>Somebody tells the player what to do.</summary>
public class TutorialPhaseSpeech : TutorialPhase
{
    /// <summary>The key of a translation.</summary>
    [LocaleKey] public string text = "";

    public override string? Text => T._(text);
}
