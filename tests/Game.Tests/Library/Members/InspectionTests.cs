using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class InspectionTests
{
    [Fact]
    public void Labels_come_from_texts_and_enumerations()
    {
        LabeledIntsAttribute texts = new("1:Log", "x:Nothing", "4:Truck:big", "5");
        Assert.Equal(["1 Log", "4 Truck"], texts.dict.Select(p => $"{p.Key} {p.Value}"));
        Assert.Null(texts.GetLabel(5));
        Assert.Equal("Error", new LabeledIntsAttribute(typeof(OstrelExtra.HelpBoxMsgType)).GetLabel(3));
        Assert.Empty(new LabeledIntsAttribute(typeof(string)).dict);
    }

    [Fact]
    public void Types_are_checked()
    {
        Assert.True(new TypeCheckAttribute(typeof(int), typeof(Exception)).Check(new ArgumentException()));
        Assert.False(new TypeCheckAttribute().Check(1));
        Assert.True(new SelectComponentAttribute(typeof(string)) { skipIfNull = true }.MeetTypeRequire(null));
        Assert.False(new SelectComponentAttribute(typeof(string)).MeetTypeRequire(null));
    }

    [Fact]
    public void Identifiers_are_eight_letters_and_digits()
    {
        Assert.Matches("^[0-9A-Za-z]{8}$", GUIDAttribute.Generate());
        Assert.Equal("", GUIDAttribute.GenerateCustom(-3));
    }
}
