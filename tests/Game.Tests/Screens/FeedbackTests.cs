using Engine;
using Game.Tests.Factory;
using Varrow;

namespace Game.Tests.Screens;

/// <summary>What players think of the game: letters and stars.</summary>
public class FeedbackTests
{
    [Fact]
    public void A_letter_takes_the_factory_along()
    {
        using WholeGame game = new(earns: true);
        WholeGame.Save();
        game.Frame();
        EmailContent content = new("anna@example.com", "The <saw> is too loud");
        Assert.Contains("You received a feedback from anna@example.com", content.ToHtml());
        Assert.Contains("The &lt;saw&gt; is too loud", content.ToHtml());
        Assert.Contains("<b>Factory 1</b><ul><li>Evolve: 0</li>", content.ToHtml());

        bool? isSent = null;
        SmtpHelper.Send(content, sent => isSent = sent);
        game.Until(() => isSent != null);
        Assert.True(isSent);
        string letter = File.ReadAllText(Assert.Single(Directory.GetFiles(FileUtils.GetDocumentPath("feedback"))));
        Assert.Contains("Subject: Brackwen Inc Feedback", letter);
        Assert.All(EmailContent.Files, file => Assert.Contains($"name={Path.GetFileName(file)}", letter));
    }

    [Fact]
    public void A_letter_needs_an_address_that_can_answer_and_goes_once()
    {
        using WholeGame game = new(earns: true);
        PopupController.Open<SupportPopup>();
        game.Frame(1);
        SupportPopup letter = Assert.IsType<SupportPopup>(PopupController.Top);
        foreach ((string address, bool isValid) in new[] { ("", false), ("anna@host", false), ("anna.b@mail.example.com", true), ("anna@10.0.0.1", true),
            ("an na@example.com", false) })
        {
            letter.OnEmailChanged(address);
            Assert.Equal(isValid, letter.Sendable);
        }
        game.Play(1);
        RawInput.Click(KZRA.Core.TransformExtensions.FindDeep(letter.Transform, "question")!.Object);
        game.Frame();
        RawInput.Type(new('a', 100_000));
        game.Frame();
        Assert.Equal("1000/1000", letter.LengthString);
        letter.OnEmailChanged("anna@example.com");
        letter.OnMessageChanged(new('a', 1001));
        Assert.Equal((false, "1001/1000"), (letter.Sendable, letter.LengthString));
        letter.OnMessageChanged("The saw is too loud");
        letter.SendFeedBack();
        letter.SendFeedBack();
        game.Until(static () => PopupController.Top is not SupportPopup);
        Assert.Single(Directory.GetFiles(FileUtils.GetDocumentPath("feedback")));
    }

    [Fact]
    public void Players_are_asked_once_for_each_condition_until_they_have_rated()
    {
        using GameRun run = new();
        Numbers orders = new(), chests = new();
        ReviewTrigger trigger = new SceneObject { Active = false }.Add<ReviewTrigger>();
        int asked = 0;
        trigger.trigger = new();
        trigger.trigger.Add(() => asked++);
        trigger.conditions = [Least("ten", orders, 10), Least("twenty", orders, 20), Least("thirty", orders, 30)];
        trigger.prerequisites.conditions.Add(new(chests, 0, new(ValueOperator.Operator.GEqual, 1)));
        trigger.Object.Active = true;

        orders.Set(10);
        Assert.Equal((0, "ten"), (asked, trigger.Current?.key));
        chests.Set(1);
        orders.Set(11);
        Assert.Equal((1, true), (asked, ReviewTrigger.Triggered("ten")));
        trigger.Object.Active = false;
        trigger.Object.Active = true;
        orders.Set(20);
        Assert.Equal(2, asked);
        Settings.Rated = true;
        orders.Set(30);
        Assert.Equal(2, asked);
    }

    [Theory]
    [InlineData("Offline", null, "False")]
    [InlineData(null, "Closed", "")]
    [InlineData(null, null, "True")]
    public void The_shop_may_refuse_to_ask(string? refusal, string? failure, string told)
    {
        using GameRun run = new();
        ReviewHelper.Service = new Shop(refusal, failure);
        string heard = "";
        ReviewHelper.ShowSystemReview(answer => heard += answer);
        run.Frame(0.1);
        Assert.Equal(told, heard);
    }

    private static ReviewTrigger.ReviewCondition Least(string key, IValueTrigger of, double value) =>
        new() { key = key, condition = new(of, 0, new(ValueOperator.Operator.GEqual, value)) };

    private sealed class Shop(string? refusal, string? failure) : IReviewService
    {
        public Task<string?> RequestFlow() => Task.FromResult(refusal);

        public Task<string?> LaunchFlow() => Task.FromResult(failure);
    }

    private sealed class Numbers : IValueTrigger
    {
        private double _value;

        public event Action<int, double>? ValueChanged;

        public IReadOnlyList<string> CategoryNames => ["all"];

        public double GetValue(int category) => _value;

        public string GetDescription(int category, double value) => "";

        public (bool, string) Validate(int category, double value) => (true, "");

        public void Set(double value) => ValueChanged?.Invoke(0, _value = value);
    }
}
