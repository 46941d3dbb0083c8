using Engine;
using OstrelExtra.FormulaParse;

namespace Game.Tests.Library;

public class FormulaTests
{
    private static double Value(string text) => FormulaParser.GetCachedFormula(text).GetValue(Variable);

    private static double Variable(string name) => name switch { "a" => 2, "b" => 3, "c" => 4, "lvl" => 2, _ => 0 };

    [Theory]
    [InlineData("100*1.2^lvl+50", 194)]
    [InlineData("", 0)]
    [InlineData(" ", 0)]
    [InlineData("a+b*c", 14)]
    [InlineData("a*b+c", 10)]
    [InlineData("a-b*c+5", -5)]
    [InlineData("(a+b*c)*2", 28)]
    [InlineData("9-3-2", 4)]
    [InlineData("2^3^2", 64)]
    [InlineData("-a", -2)]
    [InlineData("2*(-3)", -6)]
    [InlineData("2^(-1)", 0.5)]
    [InlineData("1e3 + .5", 1000.5)]
    [InlineData("10/0", double.PositiveInfinity)]
    [InlineData("0/0 = 0/0", 0)]
    [InlineData("0/0 # 0", 1)]
    [InlineData("x>-1", 1)]
    [InlineData("a+b>c", 1)]
    [InlineData("a == 2", 1)]
    [InlineData("a => 3", 0)]
    [InlineData("3&0", 0)]
    [InlineData("3|0", 1)]
    [InlineData("!5 + 1", 1)]
    [InlineData("!(-1)", 1)]
    [InlineData("!a&b", 0)]
    [InlineData("!x&b", 1)]
    [InlineData("round(2.5)", 2)]
    [InlineData("Round (-3.5)", -4)]
    [InlineData("abs(a-b)+floor(1.9)+ceil(1.1)", 4)]
    [InlineData("max((a)+(b),c)", 5)]
    [InlineData("MAX((a+b),c,1)", 5)]
    [InlineData("min(max(a,b),c)-min()", 3)]
    [InlineData("max(a,min(b+7,c*2))", 8)]
    [InlineData("all()+any()", 1)]
    [InlineData("any(0,a)*all(a,0)", 0)]
    [InlineData("if(a,b)", 3)]
    [InlineData("if(x,b)", 0)]
    [InlineData("if(a>b,1,c+1)", 5)]
    [InlineData("rand(5)+randint(3.9)", 8)]
    [InlineData("repeat(7,5)+repeat(7,4,6)", 7)]
    [InlineData("yoyo(6,4)", 2)]
    public void Formulas_have_the_value_that_their_author_expects(string text, double value)
    {
        Assert.Equal(value, Value(text));
        Assert.True(FormulaParser.Parse(text).MainSection.IsValid);
    }

    [Theory]
    [InlineData("2*-3", -3)]
    [InlineData("2^-1", 0)]
    [InlineData("foo(c)", 4)]
    [InlineData("(a)(b)", 2)]
    [InlineData("a+", 2)]
    [InlineData("*2", 0)]
    public void What_makes_no_sense_says_so_and_has_a_value(string text, double value)
    {
        Assert.Equal(value, Value(text));
        Assert.False(FormulaParser.Parse(text).MainSection.IsValid);
    }

    [Theory]
    [InlineData("a)+b", "( a )")]
    [InlineData("(a+b", "( ( a + b ) )")]
    [InlineData("a-b*c+d", "( a - ( b * c ) + d )")]
    [InlineData("100*1.2^lvl+50", "( 100 * ( 1.2 ^ lvl ) + 50 )")]
    [InlineData("x>-1", "( x > ( - 1 ) )")]
    [InlineData("!a&b", "( ( Not a ) & b )")]
    [InlineData("max(a,b+c)", "( max( ( a ) ( b + c ) ) )")]
    [InlineData("foo(x)", "( _invalidfunc_( x ) )")]
    [InlineData("", "(  )")]
    public void Sections_show_what_binds_first(string text, string sections) =>
        Assert.Equal(sections, FormulaParser.Parse(text).ToString());

    [Fact]
    public void Chance_stays_in_its_range()
    {
        using GameRun run = new(seed: 1);
        HashSet<double> whole = [], picked = [];
        for (int i = 0; i < 200; i++)
        {
            whole.Add(Value("randint(3.9,7.2)"));
            picked.Add(Value("rands(a,b,c)"));
            Assert.InRange(Value("rand(1,2)"), 1, 2);
        }
        Assert.Equal([3, 4, 5, 6], whole.Order());
        Assert.Equal([2, 3, 4], picked.Order());
    }

    /// <summary>The cost of one thing may ask for another's, which is written the same way.</summary>
    [Fact]
    public void A_variable_may_need_the_same_formula()
    {
        Formula formula = FormulaParser.GetCachedFormula("n*10+n");
        Assert.Equal(11 * 11, formula.GetValue(_ => formula.GetValue(_ => 1)));
        Assert.Equal(0, formula.GetValue());
    }

    [Fact]
    public void Signed_exponents_are_complained_about()
    {
        using GameRun run = new();
        FormulaParser.Parse("size+1 - cake2e-1");
        FormulaParser.Parse("2*1.5e+5");
        Assert.StartsWith("FormulaParser: Formula contains E+", Assert.Single(Log.Lines).Text);
    }
}
