using Game.Tests.Content;

namespace Game.Tests.Live;

/// <summary>What the makers write to all players.</summary>
public sealed class LetterTests
{
    private const string Contents = """
        <SocialManager id="letters" socialLink="https://example.org">
          <noticeVisuals><SocialNoticeVisual type="Update"/><SocialNoticeVisual type="Tips"/></noticeVisuals>
        </SocialManager>
        """;

    [Fact]
    public void A_letter_comes_three_times_until_its_link_was_followed_or_its_time_is_over()
    {
        string folder = TestFolder.New();
        DateTime start = new(2030, 6, 1, 12, 0, 0, DateTimeKind.Utc);
        double end;
        using (ContentRun run = new(Contents, folder, at: start))
        {
            SocialManager letters = run.Get<SocialManager>();
            Assert.False(letters.CanPopupNoticeShow);
            letters.Take(SocialNoticeTypeUtils.GetType("update"), end = GameplayStatics.CurrentTime + 3600);
            Assert.True(letters.CanPopupNoticeShow);
            letters.OnNoticePopupShown();
            letters.OnNoticePopupShown();
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: start.AddMinutes(10)))
        {
            SocialManager letters = run.Get<SocialManager>();
            letters.Take(SocialNoticeType.Update, end);
            Assert.True(letters.CanPopupNoticeShow);
            letters.OnNoticePopupShown();
            Assert.False(letters.CanPopupNoticeShow);

            // More time for the same letter, or another one, begins anew.
            letters.Take(SocialNoticeType.Update, end + 60);
            Assert.True(letters.CanPopupNoticeShow);
            letters.OnNoticePopupLinkActivated();
            Assert.False(letters.CanPopupNoticeShow);
            letters.Take(SocialNoticeType.Tips, end);
            Assert.True(letters.CanPopupNoticeShow);
            run.Rest(3600);
            Assert.False(letters.CanPopupNoticeShow);
            letters.Take(SocialNoticeTypeUtils.GetType("unheard-of"), -1);
            Assert.False(letters.CanPopupNoticeShow);
            Assert.Empty(Logged.Errors);
        }
    }
}
