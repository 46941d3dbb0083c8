using System.Text.RegularExpressions;
using Engine;
using Varrow;

/// <summary>A letter to the makers of the game. Who opens it can give an <see cref="Action"/>, which is called when the letter was sent.</summary>
public sealed partial class SupportPopup : Popup
{
    private const int MaxLength = 1000;

    private static readonly string[] Filters = ["default", "progress", "reset"];

    private Action? _onSent;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public string Email { get; private set; } = "";

    public string Message { get; private set; } = "";

    /// <summary>The letter is on its way.</summary>
    public bool Sending { get; private set; }

    public bool IsValidEmail => Address().IsMatch(Email);

    public bool IsValidMessage => Message.Length <= MaxLength;

    public bool Sendable => !Sending && IsValidEmail && IsValidMessage;

    public string LengthString => $"{Message.Length}/{MaxLength}";

    /// <summary>Always empty, for fields that begin so.</summary>
    public string EmptyString => "";

    public void OnEmailChanged(string text)
    {
        Email = text;
        TriggerChanged("default");
    }

    public void OnMessageChanged(string text)
    {
        Message = text;
        TriggerChanged("default");
    }

    public void SendFeedBack()
    {
        if (!Sendable) return;
        // The answer may come at once.
        Sending = true;
        TriggerChanged("progress");
        SmtpHelper.Send(new(Email, Message), OnSent);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _onSent = data as Action;
        Sending = false;
        TriggerChangedAll();
    }

    /// <summary>Tells how it went, unless the player has closed the letter meanwhile.</summary>
    private void OnSent(bool success)
    {
        if (success) _onSent?.Invoke();
        if (!this.Exists() || !Object.ActiveInScene) return;
        // What was sent is not sent again while the popup goes.
        Sending = success;
        TriggerChanged("progress");
        if (success) Dismiss(false);
        Utils.ShowSystemAlert(T._(success ? "Help/Thank you" : "General/Oops"), T._(success ? "Help/Letter sent" : "Help/Letter not sent"), T._("General/OK"));
    }

    /// <summary>A name, then a host with its domain or four numbers.</summary>
    [GeneratedRegex(@"^[\w!#$%&'*+\-/=?^`{|}~]+(\.[\w!#$%&'*+\-/=?^`{|}~]+)*@(([\w\-]+\.)+[a-zA-Z]{2,}|(\d{1,3}\.){3}\d{1,3})$", RegexOptions.NonBacktracking)]
    private static partial Regex Address();
}
