using Engine;
using Synth;

public sealed class SynthTests
{
    private const string Wood = "voice wood\n  struck 1:1:0.2\n  noise band 800 fade 0.02 level 0.2\n";
    private readonly string _folder = TestFolder.New();

    [Theory]
    [InlineData("sound Tap\n  0 wod A4", "(5): error: unknown voice \"wod\"")]
    [InlineData("sound Tap\n  0 wood H4", "(5): error: expected a note such as F#4, found \"H4\"")]
    [InlineData("sound Tap\n  0 wood A4 level", "(5): error: expected a number above 0, found the end of the line")]
    [InlineData("sound Tap\n\n  # comment\n  0 wood A4 levl 2", "(7): error: unknown word \"levl\"")]
    [InlineData("voice wood\n  sine", "(4): error: a second voice \"wood\"")]
    [InlineData("music Song\n  form A\n  verse A\n    chords D H7", "(7): error: expected a chord")]
    [InlineData("music Song\n  form A B\n  verse A\n    chords D", "(5): error: expected a verse with chords, found \"B\"")]
    [InlineData("music Song\n  form A\n  verse A\n    chords D\n    wood : 1 -2", "(8): error: expected a sign")]
    public void A_mistake_names_its_file_and_line(string text, string message)
    {
        File.WriteAllText(Path.Combine(_folder, "yard.txt"), Wood + text);
        var mistake = Assert.Throws<DescriptionException>(() => new Descriptions(_folder));
        Assert.Contains("yard.txt" + message, mistake.Message);
    }

    [Fact]
    public void Sounds_are_always_the_same_and_as_loud_as_asked()
    {
        File.WriteAllText(Path.Combine(_folder, "yard.txt"), Wood + """
            voice blade
              noise band 700 q 1.4 low 2000 shake 1 0.5 spin 0.4
            sound Chop
              versions 2
              loudness -21
              room 0.2 0.3
              0 wood A4/D5
            sound Saw
              run 0.5 1 0.4
              0 blade D3
              0.2 wood D4 every 0.5 level 0.2
            music Song
              tempo 120
              room 0.2 0.5
              form A
              verse A
                chords D Bm7
                wood step 1/8 : 1 2? 3' _ r . 1+3 .
            """);
        Descriptions once = new(_folder), again = new(_folder);
        Assert.Equal(["Chop-1", "Chop-2", "Saw", "Song"], once.Pieces.Select(p => p.Name));
        foreach (var (piece, same) in once.Pieces.Zip(again.Pieces))
        {
            float[][] sound = Mixer.Render(piece, once.Voices);
            Assert.Equal(Wave.Pack(sound), Wave.Pack(Mixer.Render(same, again.Voices)));
            Assert.Empty(Rules.Broken(piece, Measures.Of(piece, sound)));
        }
    }

    [Fact]
    public void The_check_finds_what_hurts_the_ear()
    {
        File.WriteAllText(Path.Combine(_folder, "yard.txt"), """
            voice whistle
              noise band 7000 q 5 fade 2
            sound Steam
              versions 2
              mix 0.5
              0 whistle C4
            """);
        var descriptions = new Descriptions(_folder);
        Piece steam = descriptions.Pieces[0];
        string broken = string.Join("; ", Rules.Broken(steam, Measures.Of(steam, Mixer.Render(steam, descriptions.Voices))));
        string[] complaints = ["is shrill: centre", "above 5 kHz", "lasts ", "plays C,"];
        Assert.All(complaints, complaint => Assert.Contains(complaint, broken));
    }

    [Fact]
    public void All_sounds_of_the_game_keep_the_rules()
    {
        var folder = new SoundFolder(ContentFolder.PlaceOf("../build/sounds"));
        var pieces = new Descriptions(ContentFolder.PlaceOf("sounds")).Pieces;
        Assert.Equal([], pieces.AsParallel().AsOrdered().SelectMany(piece => Rules.Broken(piece, Measures.Of(piece, folder.Read(piece)))));
    }
}
