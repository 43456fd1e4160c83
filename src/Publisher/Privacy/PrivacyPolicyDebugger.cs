/*
 * Puts two buttons into the debug menu that open the privacy policy and the terms through
 * PrivacyPolicy's own static methods.
 */
namespace QuillmoorGames;

public sealed class PrivacyPolicyDebugger : ModuleDebugger<PrivacyPolicyDebugger, PrivacyPolicy, PrivacyPolicyConfig>
{
    protected override void InitializeOptionalParameters()
    {
        AddOptionalButton("ShowPrivacyPopup", PrivacyPolicy.ShowPrivacyPopup);
        AddOptionalButton("ShowTermsAndConditions", PrivacyPolicy.ShowTermsAndConditions);
    }
}
