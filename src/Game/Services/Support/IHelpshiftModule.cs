using Fennow.Game.Core.Modules;

namespace Fennow.Game.Services.Support;

/// <summary>Opens the help form, which answers common questions and takes a message.</summary>
public interface IHelpshiftModule : IBaseModule
{
    void ShowConversation();

    void ShowFAQs();

    /// <param name="section">As in <see cref="Faq.Entries"/>; an unknown one shows all.</param>
    void ShowFAQSection(string section);

    /// <inheritdoc cref="ShowFAQSection" path="/param"/>
    void ShowSingleFAQ(string faq);

    /// <summary>The whole form, as the settings open it.</summary>
    void ShowDynamicForm();
}
