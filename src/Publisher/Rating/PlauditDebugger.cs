/*
 * Shows Plaudit's saved refusal and its settings, and starts the request by hand.
 */
namespace QuillmoorGames;

public sealed class PlauditDebugger : ModuleDebugger<PlauditDebugger, Plaudit, PlauditConfig>
{
    protected override void InitializeRequiredParameters()
    {
        base.InitializeRequiredParameters();
        AddRequiredView("DontAskAgain", () => Plaudit.DontAskAgain);
    }

    protected override void InitializeOptionalParameters()
    {
        AddOptionalButton("RequestJudgement", () => Plaudit.RequestJudgement(() => Module.Logger.Debug("Judgement Dismissed")));
        AddOptionalView("UseBiasedRequest", () => ModuleConfig is { UseBiasedRequest: true });
        // The views are lambdas, so they read the value when called; without a config this one
        // shows 0.
        AddOptionalView("MinimumStarsRequired", () => ModuleConfig?.MinimumStarsRequired ?? 0);
    }
}
