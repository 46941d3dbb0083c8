namespace OstrelExtra.Composition;

public sealed class ConstantIntCSOView : ValueCSOView<ConstantIntCSO>;
