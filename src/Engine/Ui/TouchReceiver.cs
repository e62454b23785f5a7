namespace Willowmend.Engine;

/// <summary>Takes the touches of its object and all below it. Without one they are taken anyway; switched off, it lets all of them through.</summary>
public sealed class TouchReceiver : ScopeMaker
{
    internal override Scope Narrow(Scope around) => Enabled ? around : around with { BlocksTouches = false };
}
