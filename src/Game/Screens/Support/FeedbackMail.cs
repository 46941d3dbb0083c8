using System.IO.Compression;
using System.Net;
using System.Net.Mail;
using System.Net.Mime;
using Engine;
using Varrow.Idle;
using Varrow.Server;

namespace Varrow;

/// <summary>What a player writes to the makers, with what they need to help.</summary>
public sealed class EmailContent(string email, string message)
{
    public readonly string caseId = Guid.NewGuid().ToString()[^12..];
    public readonly string email = email;
    public readonly string message = message;

    /// <summary>What the player has bought.</summary>
    public static IEnumerable<string> iaps =>
        Inventory.Instance.Products.Select(static product => product.id).Where(Store.HasBought);

    public string ToHtml()
    {
        string[] player =
        [
            Item("Case ID", caseId), Item("AppsflyerId", Analytics.GetClient<AppsflyerAnalytics>()?.AFID), Item("UserId", Client.UserId),
            Item("OS", Settings.Os), Item("OS Version", Environment.OSVersion.VersionString), Item("Bundle", Utils.GetPackageName()),
            Item("Version", Settings.VersionString), Item("Device", Device.Model), Item("Install Time", Settings.InstallTime),
            Item("Feedback Time", WallClock.Now), Item("Play Time", TimeUtils.FormatFullSimple(Analytics.TimePlayedSeconds)),
            Item("RVs", Mediation.WatchVideoCount), Item("Payment Sum", $"${Store.PaymentSum}"), Item("IAPs", string.Join(',', iaps)),
            Item("Validated IAPs", string.Join(',', Store.ValidatedTransactions.CountBy(static bought => bought.productID)
                .Select(static count => $"{count.Key}({count.Value})"))),
        ];
        IEnumerable<string> factories = Worlds.Select(static (world, index) =>
            List($"Factory {index + 1}", world.StatisticsDescription().Select(static line => Item(line.Key, line.Value))));
        return $"<p><b>You received a feedback from {WebUtility.HtmlEncode(email)}</b></p>{List("User Info", player)}"
            + $"{string.Join('\n', factories)}<p><b>Message</b>: {WebUtility.HtmlEncode(message)}</p>";
    }

    /// <summary>The save files, so that the makers see the same factory.</summary>
    public static IEnumerable<string> Files =>
        Worlds.Select(static world => world.savePath?.PathName).OfType<string>().Prepend(Settings.UniversalSettings.Path);

    private static IReadOnlyList<World> Worlds => Universe.Instance?.Worlds ?? [];

    private static string List(string title, IEnumerable<string> items) => $"</br><b>{title}</b><ul>{string.Join('\n', items)}</ul>";

    private static string Item(string label, object? value) => $"<li>{label}: {WebUtility.HtmlEncode($"{value}")}</li>";
}

/// <summary>Where such letters go. Name and password of the relay stand in the environment, never in content.</summary>
public sealed class FeedbackAddresses : AuthoredAsset
{
    /// <summary>The relay. Without one, letters wait in a folder of the player's files.</summary>
    public string host = "";

    public string from = "";
    public List<string> recipients = [];
}

/// <summary>Sends letters of players to the makers.</summary>
public static class SmtpHelper
{
    private const int Port = 587;
    private const string FromName = "Brackwen Inc Support", Subject = "Brackwen Inc Feedback";

    /// <param name="callback">Told once whether it worked.</param>
    public static void Send(EmailContent content, Action<bool>? callback) => DoSend(content, callback).Forget();

    private static async Task DoSend(EmailContent content, Action<bool>? callback)
    {
        bool isSent = false;
        try
        {
            FeedbackAddresses addresses = Assets.Find<FeedbackAddresses>("feedback-addresses")!;
            using MailMessage mail = Write(content, addresses);
            using SmtpClient client = Connect(addresses.host);
            await client.SendMailAsync(mail);
            isSent = true;
            Logger.Log(nameof(SmtpHelper), "Send completed");
        }
        catch (Exception exception)
        {
            Exception cause = exception.GetBaseException();
            Logger.Error(nameof(SmtpHelper), "Send failed: {0} {1}", cause.Message, cause.StackTrace);
        }
        callback?.Invoke(isSent);
    }

    private static MailMessage Write(EmailContent content, FeedbackAddresses addresses)
    {
        MailMessage mail = new() { Subject = Subject, From = new(addresses.from, FromName), Body = content.ToHtml(), IsBodyHtml = true };
        foreach (string recipient in addresses.recipients) mail.To.Add(recipient);
        foreach (string file in EmailContent.Files)
        {
            if (File.Exists(file)) mail.Attachments.Add(new(Compress(file), Path.GetFileName(file), MediaTypeNames.Application.Octet));
            else Logger.Error(nameof(SmtpHelper), "{0} not exist", file);
        }
        return mail;
    }

    private static MemoryStream Compress(string file)
    {
        MemoryStream compressed = new();
        using (GZipStream packer = new(compressed, CompressionLevel.Optimal, leaveOpen: true)) packer.Write(File.ReadAllBytes(file));
        compressed.Position = 0;
        return compressed;
    }

    private static SmtpClient Connect(string host)
    {
        if (host.Length > 0)
        {
            NetworkCredential account =
                new(Environment.GetEnvironmentVariable("FEEDBACK_USER"), Environment.GetEnvironmentVariable("FEEDBACK_PASSWORD"));
            return new(host, Port) { EnableSsl = true, Credentials = account };
        }
        string folder = FileUtils.GetDocumentPath("feedback");
        Directory.CreateDirectory(folder);
        return new() { DeliveryMethod = SmtpDeliveryMethod.SpecifiedPickupDirectory, PickupDirectoryLocation = folder };
    }
}
